namespace Korrin.Units.CoreUnit.Skills;

/// Whom a blow goes after on its way: who walks, runs or jumps. Who is suddenly far away, or gone, is sought where he was last.
public sealed class Chase(IUnit target)
{
    /// Metres from where the target was when the blow began, and upwards.
    private const float Farthest = 8;
    private const float Highest = 2.5f;

    private readonly Vector3 _first = target.Body.Position;
    private Vector3 _last = target.Body.Position;

    /// Whether the blow can't reach him any more.
    public bool IsLost => !target.IsExist || IsTooFar(_first, Followed);

    public Vector3 Position => IsLost ? _last : _last = Followed;

    private Vector3 Followed => target.Body.Position with { Y = MathF.Min(target.Body.Position.Y, _first.Y + Highest) };

    public static bool IsTooFar(Vector3 first, Vector3 now) => Vector3.Distance(first, now) > Farthest;
}
