namespace Art.City;

/// Where an avenue meets a street. Its lights let the avenue go, then the street; whoever walks crosses the road that stands.
public readonly record struct Crossing(int Column, int Row)
{
    /// Seconds that the lights take to come round. An hour holds a whole number of them.
    public const float Cycle = 45;
    const float Green = 20;
    const float Clear = 2.5f;

    /// Whether four roads meet. Elsewhere cars turn, so nobody is led across.
    public bool HasLights =>
        Column > 0
        && Row > 0
        && Column + 1 < Plan.Avenues.Length
        && Row + 1 < Plan.Streets.Length
        && (Column > 2 || Row < Plan.VillageRow)
        && (Column > 3 || Row <= Plan.VillageRow);

    float Start => (Column * 13 + Row * 19) % Cycle;

    /// Whether the lights let a road go, at that many seconds of the clock.
    public bool IsOpen(bool forAvenue, double time) => (time + Start + (forAvenue ? 0 : Cycle - Green - Clear)) % Cycle < Green;

    /// Seconds of the clock when people first set out across one of the two.
    public float WalkStart(bool acrossAvenue) => (2 * Cycle - Start - (acrossAvenue ? Cycle - Green - Clear : 0)) % Cycle;
}
