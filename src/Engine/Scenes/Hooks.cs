namespace Engine.Scenes;

/// The methods that a component class may override, as flags.
[Flags]
internal enum Hooks
{
    None = 0,
    Created = 1,
    Enabled = 2,
    Started = 4,
    Frame = 8,
    LateFrame = 16,
    FixedStep = 32,
    Disabled = 64,
    Gone = 128,
}
