namespace Engine.Physics;

/// Two colliders that overlap or touch.
internal readonly record struct Meeting
{
    public Collider One { get; }
    public Collider Other { get; }
    public bool IsSolid { get; }

    /// Tells meetings apart, also after one of the two was switched off and on again; the older come first.
    public ulong Key { get; }

    public Meeting(Collider one, Collider other)
    {
        (One, Other) = one.Serial < other.Serial ? (one, other) : (other, one);
        IsSolid = !one.IsTrigger && !other.IsTrigger;
        Key = (ulong)One.Serial << 33 | (ulong)Other.Serial << 1 | (IsSolid ? 1u : 0u);
    }

    /// Whether both are as they were when they met: neither has been switched off since.
    public bool IsCurrent => One.Slot >= 0 && Other.Slot >= 0 && (int)(Key >> 33) == One.Serial && (int)(uint)(Key >> 1) == Other.Serial;
}
