namespace Korrin.Common.Metagame.Core;

public enum WorldCollectableState
{
    /// Collected, but no longer carried: delivered or put away.
    Default,

    /// Carried by the hero.
    Equipped,
}
