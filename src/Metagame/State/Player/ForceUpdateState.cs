namespace Korrin.Common.Metagame.State;

public sealed class ForceUpdateState
{
    /// Universal time before which the player is left in peace.
    public DateTime ForceUpdateAvailableTime { get; set; } = DateTime.MinValue;
}
