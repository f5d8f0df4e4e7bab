namespace Korrin.Common.Metagame.State;

public sealed class WorldCollectablesProgressState
{
    /// What is in here was found; it stays.
    public Dictionary<WorldCollectableItemId, WorldCollectableState> CollectedItems { get; set; } = [];
}
