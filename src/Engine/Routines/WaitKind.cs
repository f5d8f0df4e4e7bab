namespace Engine.Routines;

/// The kinds of waits.
internal enum WaitKind
{
    Frames,
    FixedStep,
    LateFrame,
    Layout,
    EndOfFrame,
    Seconds,
    UnslowedSeconds,
    RealSeconds,
    Condition,
    Task,
    Tween,
    Routines,
}
