namespace Engine.Physics;

/// How a moving solid treats colliders that it overlaps at the start.
internal enum AtStart
{
    /// They are ignored.
    Ignored,

    /// They are hit at once.
    Met,

    /// They stop the solid, unless it moves out of them.
    Blocking,
}
