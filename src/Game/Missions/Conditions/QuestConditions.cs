/*
 * Answers yes-or-no questions about mission progress. Each condition pairs a config record, which
 * holds its parameters and a readable name, with a class that works out IsPassed from the progress
 * services on every read. Their common base subscribes to progress updates on construction and
 * calls Tell on each one, so a condition must be disposed when it is no longer needed.
 */
namespace Korrin.Missions;

public sealed record IsQuestCompleteConditionConfig : IConditionConfig
{
    public required MissionId MissionId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Mission ({MissionId}){(Invert ? " not" : "")} complete";
}

public sealed class IsQuestCompleteCondition(IsQuestCompleteConditionConfig config, IQuestChainsProgressService progress)
    : QuestProgressCondition(progress)
{
    /// <summary>
    /// Comparing with Invert flips the answer: a completed mission gives true != false, so it
    /// passes, but with Invert true != true, so it fails.
    /// </summary>
    public override bool IsPassed => Progress.IsMissionComplete(config.MissionId) != config.Invert;
}

public sealed record IsQuestChainCompleteConditionConfig : IConditionConfig
{
    public required MissionChainId ChainId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Side quest chain ({ChainId}){(Invert ? " not" : "")} complete";
}

public sealed class IsQuestChainCompleteCondition(IsQuestChainCompleteConditionConfig config, IQuestChainsProgressService progress)
    : QuestProgressCondition(progress)
{
    /// <summary>
    /// Set for good after the first failed lookup, so later reads skip the service and the warning
    /// is logged once per condition. An inverted condition then passes, since false != true.
    /// </summary>
    private bool _isMissing;

    public override bool IsPassed => IsComplete != config.Invert;

    /// Whether the chain is complete. If the game's configuration hides the chain, it never counts as complete.
    private bool IsComplete
    {
        get
        {
            try
            {
                return !_isMissing && Progress.IsChainComplete(config.ChainId);
            }
            catch (InvalidOperationException error)
            {
                _isMissing = true;
                DevLogs.LogWarning(error.Message);
                return false;
            }
        }
    }
}

/// Whether the story is within a mission, after a certain number of its stages.
public sealed record IsQuestUnderWayConditionConfig : IConditionConfig
{
    public required MissionId MissionId { get; init; }
    public int StagesComplete { get; init; }
    public string Name => $"Mission ({MissionId}) under way, after {StagesComplete} stages";
}

public sealed class IsQuestUnderWayCondition(
    IsQuestUnderWayConditionConfig config,
    MainQuestChainsProgressService story,
    IQuestChainsProgressService progress
) : QuestProgressCondition(progress)
{
    /// <summary>
    /// The checks run from left to right, so the stage progress is read only while a story chain is
    /// accepted and its mission is the configured one. With StagesComplete 2 it fails after 1 stage
    /// and passes after 2 or 3.
    /// </summary>
    public override bool IsPassed =>
        story.AcceptedChain is { } chain
        && Progress.TryGetMissionForChain(chain, out var next)
        && next.MissionConfig.MissionId == config.MissionId
        && story.GetAcceptedMissionProgress().StagesComplete >= config.StagesComplete;
}

/// Whether the player has a side mission running.
public sealed record HasAcceptedSideQuestConditionConfig : IConditionConfig
{
    /// Null for any.
    public MissionChainId? ChainId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"Side quest {(ChainId is { } chain ? $"({chain}) " : "")}{(Invert ? "not " : "")}accepted";
}

public sealed class HasAcceptedSideQuestCondition(
    HasAcceptedSideQuestConditionConfig config,
    SideQuestChainsProgressService sideProgress,
    IQuestChainsProgressService progress
) : QuestProgressCondition(progress)
{
    /// <summary>
    /// Invert applies to the whole match: with a ChainId set, the inverted condition also passes
    /// while a different chain is accepted.
    /// </summary>
    public override bool IsPassed =>
        (sideProgress.AcceptedChain is { } chain && (config.ChainId is null || config.ChainId == chain)) != config.Invert;
}

/// A condition that is checked again whenever a mission has progressed.
public abstract class QuestProgressCondition : AbstractCondition
{
    protected QuestProgressCondition(IQuestChainsProgressService progress)
    {
        Progress = progress;
        // The service's event keeps a reference to this condition until Dispose removes the
        // handler.
        progress.OnUpdate += Tell;
    }

    protected IQuestChainsProgressService Progress { get; }

    public override void Dispose() => Progress.OnUpdate -= Tell;
}
