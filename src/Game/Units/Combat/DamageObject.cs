namespace Korrin.Units.CoreUnit.Combat;

/// One hit.
public sealed class DamageObject
{
    public DamageData Data { get; init; } = new();
    public DamageCollider Collider { get; init; } = new();
}
