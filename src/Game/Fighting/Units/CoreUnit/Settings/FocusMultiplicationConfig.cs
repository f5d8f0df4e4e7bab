namespace Korrin.Units.CoreUnit;

/// How much harder a unit hits that has energy.
public sealed class FocusMultiplicationConfig : Asset
{
    private const float FullEnergy = 100;

    public FocusMultiplication[] FocusMultiplications { get; init; } = [];

    public float GetDamageMultiplier(int skillEnergy) => GetMultiplication(skillEnergy / FullEnergy);

    /// How many times harder it hits, by the first range that fits; the lower border does not belong to it.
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
