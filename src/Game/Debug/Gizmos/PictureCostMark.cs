/*
 * Lays a tinted disc flat on the ground and moves a sign on the screen to where a point above the
 * disc is seen.
 */
namespace Korrin.Cheats;

/// A disc on the ground and a sign over it.
public sealed class PictureCostMark : SceneComponent
{
    private const float Cover = 0.34f;
    private const float Share = 0.94f; // of the room that a place has

    public required Billboard Ground { get; init; }
    public required Slab Plate { get; init; }
    public required Label Cost { get; init; }

    public void Show(Vector3 place, float size, float signHeight, string cost, Color ink, Vector2 screen)
    {
        // The visualizer switches off marks it has no place for, so a reused one must be switched
        // on again.
        SceneObject.IsActive = true;
        Ground.Color = ink with { A = Cover };
        Ground.Transform.Position = place;
        Ground.Transform.Rotation = Quaternion.Angles(90, 0, 0);
        Ground.Transform.LocalScale = new(size * Share);
        var seen = Graphics.MainCamera?.ToView(place + Vector3.Up * signHeight) ?? default;
        // Hides the sign when the point is behind the camera, and also without a camera, when Z is
        // 0.
        Plate.SceneObject.IsActive = seen.Z > 0;
        // Offsets count from the middle: 0.75 across a screen 1920 wide gives 480.
        Plate.Box.Offset = (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * screen;
        Plate.Color = ink;
        Cost.Text = cost;
    }
}
