namespace Korrin.Units.CoreUnit;

/// The additional damage of units with skill energy.
public sealed class FocusMultiplicationConfig : Asset
{
    private const float FullEnergy = 100;

    public FocusMultiplication[] FocusMultiplications { get; init; } = [];

    public float GetDamageMultiplier(int skillEnergy) => GetMultiplication(skillEnergy / FullEnergy);

    /// The factor of the first matching range. The lower border of a range is excluded.
    public float GetMultiplication(float focus)
    {
        foreach (var entry in FocusMultiplications)
            if (focus > entry.FocusBordes.Min() && focus <= entry.FocusBordes.Max())
                return entry.Multiplication;
        return 1;
    }
}

public sealed record FocusMultiplication
{
    public float Multiplication { get; init; } = 1.1f;
    public Vector2 FocusBordes { get; init; }
}
