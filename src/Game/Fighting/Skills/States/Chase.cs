namespace Korrin.Units.CoreUnit.Skills;

/// Follows the target of an attack while the target moves. When the target is suddenly far away or gone, its last position counts.
public sealed class Chase(IUnit target)
{
    /// Metres from the target's position at the start of the attack, and metres upwards.
    private const float Farthest = 8;
    private const float Highest = 2.5f;

    private readonly Vector3 _first = target.Body.Position;
    private Vector3 _last = target.Body.Position;

    /// Whether the attack can no longer reach the target.
    public bool IsLost => !target.IsExist || IsTooFar(_first, Followed);

    public Vector3 Position => IsLost ? _last : _last = Followed;

    private Vector3 Followed => target.Body.Position with { Y = MathF.Min(target.Body.Position.Y, _first.Y + Highest) };

    public static bool IsTooFar(Vector3 first, Vector3 now) => Vector3.Distance(first, now) > Farthest;
}
