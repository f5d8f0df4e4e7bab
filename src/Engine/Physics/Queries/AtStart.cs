namespace Engine.Physics;

/// What a moving solid makes of what it overlaps before it moves.
internal enum AtStart
{
    /// Passes through it.
    Ignored,

    /// Meets it at once.
    Met,

    /// It is stopped by what it overlaps, unless it moves out.
    Blocking,
}
