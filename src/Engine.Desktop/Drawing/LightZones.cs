namespace Engine.Desktop.Drawing;

/// Most of a picture lies where no lamp that goes about shines, no shadow of what moves falls, nobody stands and nothing hides the hero.
/// There shorter shaders give the same colours.
internal sealed class LightZones(in DrawView view, NearShadow near, FootMap feet, MovingLights lights)
{
    private readonly Frustum _shadows = new(near.ToMap);
    private readonly Frustum _feet = new(feet.ToMap);
    private readonly Vector3 _eye = view.Eye;
    private readonly float _way = WayOf(view);

    public LightZone Of(in Bounds box) =>
        lights.Reach(box) ? LightZone.Lamps
        : box.DistanceTo(_eye) < _way || _shadows.Touches(box) || _feet.Touches(box) ? LightZone.Near
        : LightZone.Far;

    /// How wide the way from the eye to the hero is, as wayfree.glsl has it.
    private static float WayOf(in DrawView view)
    {
        var sight = view.InSight;
        return sight.W <= 0 ? 0 : Vector3.Distance(new(sight.X, sight.Y, sight.Z), view.Eye) * 1.45f + sight.W + 1;
    }
}
