/*
 * Forwards to one Random made from the seed, through the methods of RandomExtensions where .NET
 * has none. All members share its sequence, so an added or moved call can change every later
 * result.
 */
namespace Korrin.Common.Metagame.Utils;

/// The same seed always draws the same sequence.
public sealed class DefaultRandomService(int seed) : IRandomService
{
    private readonly Random _random = new(seed);

    public int Range(int minValue, int maxValue) => _random.Next(minValue, maxValue);

    public double Range(double minValue, double maxValue) => _random.Range(minValue, maxValue);

    public float Range(float minValue, float maxValue) => (float)_random.Range((double)minValue, maxValue);

    public bool CheckChance(double chance) => _random.CheckChance(chance);

    public bool CheckChanceInPercents(int chance) => _random.CheckChanceInPercents(chance);

    /// <summary>
    /// Draws anew on each read, X before Y; keep the value to use a point twice.
    /// </summary>
    public Vector2 InsideUnitCircle => new(Coordinate(), Coordinate());
    public Vector3 InsideUnitSphere => new(Coordinate(), Coordinate(), Coordinate());
    public float Value => (float)_random.NextDouble();

    private float Coordinate() => (float)_random.Range(-1.0, 1.0);
}
