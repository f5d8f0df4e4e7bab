namespace Engine.Desktop.Drawing;

/// Divides the picture into light zones. In most of it there are no moving lamps, no shadows of moving things, no figures, and nothing that
/// hides the hero. There shorter shaders give the same colours.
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

    /// The width of the path from the eye to the hero, as in wayfree.glsl.
    private static float WayOf(in DrawView view)
    {
        var sight = view.InSight;
        return sight.W <= 0 ? 0 : Vector3.Distance(new(sight.X, sight.Y, sight.Z), view.Eye) * 1.45f + sight.W + 1;
    }
}
