namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class CharacterFlyEnergyConfig
{
    /// Without flying, until energy is full again.
    public int RefreshTimeInMinutes { get; set; }
    public float MaxEnergy { get; set; }

    /// Spent a second.
    public float TickStepEnergy { get; set; }
    public int PercentWhenShowNotification { get; set; }
}
