namespace Engine.Desktop.Drawing;

/// The parts of scenery to draw: all of it, only fixed parts, only copies, or only moving copies.
internal enum CopyChoice
{
    All,
    Still,
    Copies,
    Moving,
}
