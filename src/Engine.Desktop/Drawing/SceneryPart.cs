namespace Engine.Desktop.Drawing;

/// Kinds of surfaces that light in different ways.
internal enum SceneryPart
{
    All,
    Walls,
    Sea,
    Rest,
}
