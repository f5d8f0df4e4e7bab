namespace Engine.Desktop.Drawing;

/// Kinds of surfaces that are lit in different ways.
internal enum SceneryPart
{
    All,
    Walls,
    Sea,
    Rest,
}
