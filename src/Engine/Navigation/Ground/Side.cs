namespace Engine.Navigation;

/// The sides of a cell, a patch or a tile; the opposite one is two further.
internal enum Side
{
    Right,
    Far,
    Left,
    Near,
}
