namespace Engine.Routines;

/// What a wait waits for.
internal enum WaitKind
{
    Frames,
    FixedStep,
    LateFrame,
    Layout,
    EndOfFrame,
    Seconds,
    RealSeconds,
    Condition,
    Task,
    Tween,
    Routines,
}
