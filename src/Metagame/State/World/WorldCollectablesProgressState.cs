namespace Korrin.Common.Metagame.State;

public sealed class WorldCollectablesProgressState
{
    /// The collected items. None is ever removed.
    public Dictionary<WorldCollectableItemId, WorldCollectableState> CollectedItems { get; set; } = [];
}
