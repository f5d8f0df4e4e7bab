namespace Korrin.Common.Metagame.State;

public sealed class WorldCollectablesProgressState
{
    /// What was found. Nothing is taken out again.
    public Dictionary<WorldCollectableItemId, WorldCollectableState> CollectedItems { get; set; } = [];
}
