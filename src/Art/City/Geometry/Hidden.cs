namespace Art.City;

/// Faces of a box that are not visible and need not be built.
[Flags]
public enum Hidden
{
    None,
    Left = 1,
    Right = 2,
    Below = 4,
    Above = 8,
    Back = 16,
    Front = 32,
    Ends = Left | Right,
    Behind = Back | Below,
}
