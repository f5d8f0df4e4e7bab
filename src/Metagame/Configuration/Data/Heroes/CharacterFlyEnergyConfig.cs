namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CharacterFlyEnergyConfig
{
    /// Minutes without flying until energy is full again.
    public int RefreshTimeInMinutes { get; set; }
    public float MaxEnergy { get; set; }

    /// The energy that a second of flying takes.
    public float TickStepEnergy { get; set; }
    public int PercentWhenShowNotification { get; set; }
}
