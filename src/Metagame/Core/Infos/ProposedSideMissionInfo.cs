namespace Korrin.Common.Metagame.Core;

public readonly struct ProposedSideMissionInfo(string id, int chainNumber)
{
    public string Id => id;
    public int ChainNumber => chainNumber;
}
