namespace Korrin.Common.Metagame.Core;

public enum WorldCollectableState
{
    Default,
    Equipped,
}
