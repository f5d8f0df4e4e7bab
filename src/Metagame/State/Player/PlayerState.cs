namespace Korrin.Common.Metagame.State;

public sealed class PlayerState
{
    public string? Nickname { get; set; }
    public Dictionary<string, bool> Tags { get; set; } = [];

    /// Where the player last stood in the open between two missions; none before that.
    public PlaceState? Place { get; set; }
}

/// A place in the city, in metres, and a heading in degrees.
public sealed class PlaceState
{
    public float X { get; set; }
    public float Y { get; set; }
    public float Z { get; set; }
    public float Heading { get; set; }
}
