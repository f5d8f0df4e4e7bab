namespace Korrin.Common.Metagame.State;

public sealed class CharacterFlyEnergyState
{
    public float Energy { get; set; }

    /// When energy is full again, in local time; the earliest date while nothing needs restoring.
    public DateTime RestoreTime { get; set; }
}
