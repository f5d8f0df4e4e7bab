namespace Korrin.Common.Metagame.State;

public sealed class EncounterProgressState
{
    /// Also the id of the latest encounter.
    public int ActivationAmount { get; set; }
    public int CompleteAmount { get; set; }
}
