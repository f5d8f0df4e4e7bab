namespace Korrin.Common.Metagame.Utils;

/// Dice that may have a seed of their own.
public interface IRandomService
{
    /// A number of the range; the greatest value is never drawn.
    int Range(int minValue, int maxValue);
    double Range(double minValue, double maxValue);
    float Range(float minValue, float maxValue);

    /// Whether a draw succeeds. A chance of 0 never does, one of 1 always.
    bool CheckChance(double chance);
    bool CheckChanceInPercents(int chance);

    /// A point of the square around the circle: its corners lie outside.
    Vector2 InsideUnitCircle { get; }

    /// A point of the cube around the sphere: its corners lie outside.
    Vector3 InsideUnitSphere { get; }

    /// A number from 0 to 1.
    float Value { get; }
}
