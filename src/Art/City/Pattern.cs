namespace Art.City;

/// The patterns of surfaces. Each is the number of a picture, see Patterns.
public enum Pattern : byte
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

    /// On walls. Players who run up them see these from close up.
    Bricks,
    Ashlar,

    /// Behind shop windows and at the foot of walls, for computers without a graphics card. Each picture has two trades.
    GrocerAndTailor,
    BakerAndFlorist,
    LampsAndCafe,
    ToysAndHall,
    Foot,

    /// For buildings without a pattern of their own.
    Plaster,

    /// Sand Island: walls, domes, terraces and parapets.
    Adobe,
    Glaze,
    Stars,
    Frieze,

    /// The roofs of the Village.
    Slates,
    Grain,

    /// Added over tar, lawn and sand where there is a graphics card.
    Grit,
    Foliage,

    /// The hulls of ships.
    Plates,
    Livery,
}
