namespace Korrin.World;

/// Places itself on the nearest wall that is large and even enough, facing into it.
public sealed class HangsOnWall : GoesWithWall
{
    private const int Directions = 32;
    private const float FarthestWall = 40;
    private const float Evenness = 0.05f;

    private static readonly Layers Walls = (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer;

    /// A named place where the search for a wall starts; null for the object's own place.
    public PositionId? Near { get; init; }

    /// The width and height of the free area that the wall needs.
    public Vector2 Size { get; init; } = new(4, 2.5f);

    /// Metres from the ground to its middle.
    public float Height { get; init; } = 2.1f;

    /// Metres from the wall; more for walls with beams.
    public float Gap { get; init; } = 0.45f;

    protected override void OnStarted()
    {
        var from = (Near is null ? Transform.Position : Places.Get(Near).Position) + Vector3.Up * Height;
        var best = default(Hit);
        for (var i = 0; i < Directions; i++)
        {
            var direction = Vector3.Transform(Vector3.Forward, Quaternion.Angles(new(0, 360f / Directions * i, 0)));
            if (
                Physics.Cast(new Ray(from, direction), FarthestWall, Walls, out var hit)
                && (best.Collider is null || hit.Distance < best.Distance)
                && IsEven(from, hit)
            )
                best = hit;
        }
        if (best.Collider is null)
            Log.Error($"{Transform.Path} finds no wall to hang on near {Near}.", this);
        else
            Transform.Place = Place.Facing(best.Point + best.Normal.Flat * Gap, -best.Normal.Flat);
    }

    private bool IsEven(Vector3 from, in Hit hit)
    {
        if (MathF.Abs(hit.Normal.Y) > 0.05f)
            return false;
        var side = Vector3.Cross(Vector3.Up, hit.Normal) * (Size.X / 2);
        for (var corner = 0; corner < 4; corner++)
        {
            var start = hit.Point + hit.Normal + side * (corner < 2 ? 1 : -1) + Vector3.Up * (Size.Y / 2 * (corner % 2 == 0 ? 1 : -1));
            if (!Physics.Cast(new Ray(start, -hit.Normal), 2, Walls, out var wall) || MathF.Abs(wall.Distance - 1) > Evenness)
                return false;
        }
        return true;
    }
}
