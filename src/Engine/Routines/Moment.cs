namespace Engine.Routines;

/// The points of an update at which waits end.
internal enum Moment
{
    Update,
    FixedStep,
    LateFrame,
    Layout,
    EndOfFrame,
}
