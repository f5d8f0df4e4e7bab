namespace Engine.Desktop.Drawing;

/// Which parts of scenery are drawn: all of it, only what stands still, only the copies, or only those copies that go about.
internal enum CopyChoice
{
    All,
    Still,
    Copies,
    Moving,
}
