namespace Korrin.Common.Metagame.State;

public sealed class ForceUpdateState
{
    /// Universal time before which the player is not asked to update.
    public DateTime ForceUpdateAvailableTime { get; set; } = DateTime.MinValue;
}
