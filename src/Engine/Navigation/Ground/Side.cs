namespace Engine.Navigation;

/// The sides of a cell, a patch or a tile. The opposite side is two further.
internal enum Side
{
    Right,
    Far,
    Left,
    Near,
}
