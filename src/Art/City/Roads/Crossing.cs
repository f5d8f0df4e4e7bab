namespace Art.City;

/// A crossing of an avenue and a street. Its lights are green for the avenue, then for the street. People cross the road whose traffic
/// stops.
public readonly record struct Crossing(int Column, int Row)
{
    /// The length of a full cycle of the lights, in seconds. An hour holds a whole number of cycles.
    public const float Cycle = 45;
    const float Green = 20;
    const float Clear = 2.5f;

    /// Whether four roads meet. At other crossings cars turn, so there are no lights for people to cross.
    public bool HasLights =>
        Column > 0
        && Row > 0
        && Column + 1 < Plan.Avenues.Length
        && Row + 1 < Plan.Streets.Length
        && (Column > 2 || Row < Plan.VillageRow)
        && (Column > 3 || Row <= Plan.VillageRow);

    float Start => (Column * 13 + Row * 19) % Cycle;

    /// Whether the lights are green for a road, at so many seconds of the clock.
    public bool IsOpen(bool forAvenue, double time) => (time + Start + (forAvenue ? 0 : Cycle - Green - Clear)) % Cycle < Green;

    /// The time at which people can first cross one of the two roads, in seconds of the clock.
    public float WalkStart(bool acrossAvenue) => (2 * Cycle - Start - (acrossAvenue ? Cycle - Green - Clear : 0)) % Cycle;
}
