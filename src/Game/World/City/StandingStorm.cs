using Art.City;

namespace Korrin.World;

/// The storm that has stood round Sand Island since spring. Whoever is in it has sand driving past.
public sealed class StandingStorm : SceneComponent
{
    /// Metres upwind of what the camera looks at, and before the camera.
    private const float Upwind = 22, Ahead = 20;

    private SceneObject? _sand;

    protected override void OnStarted() => Graphics.Air.Storm = new(Plan.IslandMiddle);
    protected override void OnGone() => Graphics.Air.Storm = null;

    protected override void OnFrame()
    {
        if (Graphics.MainCamera?.Transform is not { } eye || Graphics.Air.Storm is not { } storm) return;
        var isInside = storm.ShareAt(eye.Position) > 0.5f;
        if (isInside) _sand ??= Assets.Load<SceneObject>("Effects/BlownSand").Copy(Transform);
        if (_sand is null) return;
        _sand.IsActive = isInside;
        var wind = new Vector3(storm.Wind.X, 0, storm.Wind.Y).Normalized;
        _sand.Transform.Place = Place.Facing(eye.Position + eye.Forward * Ahead - wind * Upwind + Vector3.Up * 1.5f, wind);
    }
}
