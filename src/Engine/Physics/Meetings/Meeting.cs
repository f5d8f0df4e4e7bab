namespace Engine.Physics;

/// Two colliders that overlap or touch.
internal readonly record struct Meeting
{
    public Collider One { get; }
    public Collider Other { get; }
    public bool IsSolid { get; }

    /// Identifies a meeting. It changes when one of the two is switched off and on again. Older meetings have lower keys.
    public ulong Key { get; }

    public Meeting(Collider one, Collider other)
    {
        (One, Other) = one.Serial < other.Serial ? (one, other) : (other, one);
        IsSolid = !one.IsTrigger && !other.IsTrigger;
        Key = (ulong)One.Serial << 33 | (ulong)Other.Serial << 1 | (IsSolid ? 1u : 0u);
    }

    /// Whether neither collider has been switched off since they met.
    public bool IsCurrent => One.Slot >= 0 && Other.Slot >= 0 && (int)(Key >> 33) == One.Serial && (int)(uint)(Key >> 1) == Other.Serial;
}
