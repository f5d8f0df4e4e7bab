namespace Korrin.Units.CoreUnit.Skills;

/// The settings of a dash to a unit or an object.
public sealed class DashConfig : Asset
{
    public bool PlayPrepare { get; init; }
    public AnimatorTriggerInfo PrepareAnimation { get; init; } = new();
    public AnimatorTriggerInfo JumpAnimation { get; init; } = new();

    /// The share of the way over the share of the time.
    public Curve JumpCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// The end of the dash before the target: X as a multiple of both radii together. Y moves the end up or down, towards the height of the
    /// unit that dashes.
    public Vector2 JumpToTargetOffsetVector { get; init; }

    /// Metres between the two bodies, for leaps that measure from their edges.
    public float JumpToTargetOffset { get; init; }
    public DamageObject Damage { get; init; } = new();
    public float HeightOffset { get; init; }

    /// The height over the share of the way.
    public Curve? HeightCurve { get; init; }
    public bool PlayDamageAnimation { get; init; } = true;
    public AnimatorTriggerInfo DamageAnimation { get; init; } = new();

    /// The duration of the dash as a multiple of the jump animation.
    public float DashDuration { get; init; } = 1;
}

/// The way of one dash. Walls do not stop it, but over a ledge it leads across, or ends on it. Before an edge it ends nearer to its target
/// or beside it, where there is floor.
internal struct DashPath(IUnit unit, DashConfig config, float size)
{
    /// The greatest height in metres of a ledge above the floor.
    private const float Ledge = 1.2f;

    /// Metres between two places where the dash checks for a floor, and between an edge and a unit that ends there.
    private const float Step = 0.2f;

    /// The greatest share of the distance to the target by which the search for a floor may come closer.
    private const float MostNearer = 0.5f;

    /// Degrees to the left and right where it looks for floor beside a target who stands at an edge.
    private const float Aside = 45;

    private readonly Vector3 _start = unit.Body.Position;

    public readonly Vector3 At(float share, Vector3 target)
    {
        var progress = config.JumpCurve.At(share);
        var next = Vector3.Blend(_start, Goal(target), progress);
        if (config.HeightCurve is { } height)
            next.Y += config.HeightOffset * height.At(progress);
        return Ground.At(next, Ledge, 0);
    }

    private readonly Vector3 Goal(Vector3 target)
    {
        var way = target - unit.Body.Position;
        var ahead = way.Flat.Normalized;
        var offset = config.JumpToTargetOffsetVector * size;
        var goal = target - ahead * offset.X - Vector3.Up * way.Y * offset.Y;
        for (var nearer = 0f; nearer <= offset.X * MostNearer; nearer += Step)
            if (Ground.TryFind(goal + ahead * nearer, Ledge, Ledge, out _))
                return goal + ahead * (nearer > 0 ? nearer + Step : 0);
        if (Ground.TryFind(target, Ledge, Ledge, out _))
            for (var turn = Aside; turn <= 180; turn += Aside)
                foreach (var side in (ReadOnlySpan<float>)[turn, -turn])
                    if (target - ahead.Turned(side) * offset.X is var beside && Ground.TryFind(beside, Ledge, Ledge, out var floor))
                        return floor.Point;
        return goal;
    }
}
