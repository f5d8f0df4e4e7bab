namespace Art.City;

/// What a surface is laid with: the number of its picture, see Patterns.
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

    /// On walls, as seen by whoever runs up them.
    Bricks,
    Ashlar,

    /// Behind shop windows and at the foot of walls, as a computer without a graphics card draws them: two trades each.
    GrocerAndTailor,
    BakerAndFlorist,
    LampsAndCafe,
    ToysAndHall,
    Foot,

    /// Whatever is built and has no pattern of its own.
    Plaster,

    /// Sand Island: walls, domes, terraces and parapets.
    Adobe,
    Glaze,
    Stars,
    Frieze,

    /// The roofs of the Village.
    Slates,
    Grain,

    /// Laid over tar, lawn and sand where there is a graphics card.
    Grit,
    Foliage,

    /// The hulls of ships.
    Plates,
    Livery,
}
