namespace Korrin.Common.Metagame.Utils;

/// Dice that may have a seed of their own.
public interface IRandomService
{
    /// The greatest value is never drawn.
    int Range(int minValue, int maxValue);
    double Range(double minValue, double maxValue);
    float Range(float minValue, float maxValue);

    /// 0 never succeeds, 1 always.
    bool CheckChance(double chance);
    bool CheckChanceInPercents(int chance);

    /// A point of the square around the circle: its corners lie outside.
    Vector2 InsideUnitCircle { get; }

    /// A point of the cube around the sphere: its corners lie outside.
    Vector3 InsideUnitSphere { get; }

    /// From 0 to 1.
    float Value { get; }
}
