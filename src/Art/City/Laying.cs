namespace Art.City;

/// How a floor is laid: the number of its picture, see Paving.
public enum Laying : byte
{
    Bare,
    Tar,
    Slabs,
    Setts,
    Lawn,
    Ripples,
    Boards,
    Shingles,
    /// Ringside: pale squares in dark frames, in each a mooring ring.
    Rings,
    /// Chinatown: brick in a zigzag, with stone coins in it.
    Coins,
    /// Summer Quay: waves of cream and sea green.
    Waves,
    /// The Village: small stones in fans.
    Fans,
}
