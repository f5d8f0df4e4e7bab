/*
 * Builds ranges and chances on Random, whose draws include the lower bound but not the upper one.
 */
namespace Korrin.Common.Metagame.Utils;

/// Gives .NET's `Random` the draws that `IRandomService` has.
public static class RandomExtensions
{
    public static int Range(this Random random, int minValue, int maxValue) => random.Next(minValue, maxValue);

    public static double Range(this Random random, double minValue, double maxValue) =>
        (maxValue - minValue) * random.NextDouble() + minValue;

    public static bool CheckChance(this Random random, double chance) => random.NextDouble() < chance;

    /// <summary>
    /// Draws 0 to 99, so 25 succeeds for 0 to 24 and 100 always does.
    /// </summary>
    public static bool CheckChanceInPercents(this Random random, int chance) => random.Next(0, 100) < chance;
}
