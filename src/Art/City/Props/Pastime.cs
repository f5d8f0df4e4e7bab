namespace Art.City;

/// The activity of a person in the streets.
public enum Pastime
{
    Stand,
    Walk,
    Cross,
    Sit,
    Chat,
    Lean,

    /// Two people who dance together, in the same rhythm.
    Dance,

    /// Two people who look at the same thing. One of them explains it.
    Marvel,

    /// A musician, and the listeners.
    Play,
    Listen,

    /// A person who takes a picture, and those who pose.
    Film,
    Pose,
}
