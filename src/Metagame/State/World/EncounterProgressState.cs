namespace Korrin.Common.Metagame.State;

public sealed class EncounterProgressState
{
    /// How many encounters have begun, which is also the id of the latest one.
    public int ActivationAmount { get; set; }
    public int CompleteAmount { get; set; }
}
