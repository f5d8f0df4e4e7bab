namespace Korrin.Common.Metagame.State;

public sealed class PlayerState
{
    public string? Nickname { get; set; }
    public Dictionary<string, bool> Tags { get; set; } = [];

    /// Where the player last stood in the open between two missions, or far from where a mission waits.
    public PlaceState Place { get; set; } = new();
}

/// A place in the city, in metres, and a heading in degrees.
public sealed class PlaceState
{
    /// False in a game that has not kept a place yet.
    public bool IsKnown { get; set; }

    /// The player was far from the place where the accepted mission goes on.
    public bool IsAstray { get; set; }
    public float X { get; set; }
    public float Y { get; set; }
    public float Z { get; set; }
    public float Heading { get; set; }
}
