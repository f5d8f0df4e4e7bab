namespace Art.City;

/// What somebody in the streets is there for.
public enum Pastime
{
    Stand,
    Walk,
    Cross,
    Sit,
    Chat,
    Lean,

    /// Two together, on the same beat.
    Dance,

    /// Two who look at the same thing, and one of them knows all about it.
    Marvel,

    /// Makes music for whoever stops.
    Play,
    Listen,

    /// Takes a picture of those who pose.
    Film,
    Pose,
}
