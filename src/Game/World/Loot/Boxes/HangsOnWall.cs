namespace Korrin.World;

/// Hangs itself on the nearest wall that is large and even enough, and looks into it.
/// A camera with that wall in its back stands in the house and looks out: what hangs there goes with the wall.
public sealed class HangsOnWall : SceneComponent
{
    private const int Directions = 32;
    private const float FarthestWall = 40;
    private const float Gap = 0.45f;
    private const float Evenness = 0.05f;

    /// Metres within which a camera behind it may be in its house.
    private const float Within = 9;

    private static readonly Layers Walls = (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer;

    private readonly List<Renderer> _hidden = [];

    /// A named place to look for a wall from, instead of where the object is.
    public PositionId? Near { get; init; }

    /// The width and height that the wall must have free.
    public Vector2 Size { get; init; } = new(4, 2.5f);

    /// Metres of its middle above the ground.
    public float Height { get; init; } = 2.1f;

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

    protected override void OnLateFrame()
    {
        var eye = Graphics.MainCamera?.Transform.Position ?? Transform.Position;
        for (var i = _hidden.Count - 1; i >= 0; i--)
        {
            if (_hidden[i].IsAlive && IsBehind(eye, _hidden[i].Transform))
                continue;
            if (_hidden[i].IsAlive)
                _hidden[i].IsOn = true;
            _hidden.RemoveAt(i);
        }
        if (!IsBehind(eye, Transform))
            return;
        foreach (var part in FindAll<Renderer>(In.Children))
        {
            if (!part.IsOn || !IsBehind(eye, part.Transform))
                continue;
            part.IsOn = false;
            _hidden.Add(part);
        }
    }

    private bool IsBehind(Vector3 eye, Transform part) =>
        Vector3.Distance(eye, part.Position) < Within && Vector3.Dot(eye - part.Position, Transform.Forward) > 0;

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
