using System.Diagnostics.CodeAnalysis;
using Korrin.Missions;

namespace Korrin.Tests.Session;

public sealed class QuestConditionTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chain_that_the_configuration_hides_is_not_complete_and_keeps_nobody_from_hearing_the_news(bool invert)
    {
        var progress = new NothingOnOffer();
        using var condition = new IsQuestChainCompleteCondition(new() { ChainId = new("Hidden"), Invert = invert }, progress);
        var heard = 0;
        progress.OnUpdate += () => heard++;
        condition.OnChangeState += _ => heard++;
        progress.Tell();
        Assert.Equal(invert, condition.IsPassed);
        Assert.Equal(2, heard);
    }

    private sealed class NothingOnOffer : IQuestChainsProgressService
    {
        public event Action? OnUpdate;

        public void Tell() => OnUpdate?.Invoke();

        public bool IsChainComplete(MissionChainId chainId) =>
            throw new InvalidOperationException($"Chain {chainId} not presented in any database");

        public bool IsChainAccepted(MissionChainId chainId) => IsChainComplete(chainId);

        public bool IsMissionComplete(MissionId missionId) => false;

        public bool TryGetMissionForChain(MissionChainId chainId, [NotNullWhen(true)] out MissionDatabaseEntry? missionDatabaseEntry)
        {
            missionDatabaseEntry = null;
            return false;
        }
    }
}
