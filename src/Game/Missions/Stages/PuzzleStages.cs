/*
 * Lets missions switch on a world puzzle, wait until it is solved, or solve several at once. Each
 * stage finds its puzzles by id through WorldPuzzleExtensions.Get, which throws when there is
 * none. Activating and force solving also need a controller with the matching interface and throw
 * without it. The first two stages look up their puzzle in OnPrepareAsync, which therefore has to
 * run before OnEnter, while force solving does it on entering.
 */
namespace Korrin.Missions;

/// Enables a puzzle.
public sealed record ActivateWorldPuzzleStageConfig : AbstractMissionStageConfig
{
    public required WorldPuzzleId WorldPuzzleId { get; init; }
    public override string StageName => $"Activate world puzzle ({WorldPuzzleId})";
}

public sealed class ActivateWorldPuzzleStage(
    ActivateWorldPuzzleStageConfig config,
    BaseMissionStageServicesContainer services,
    IWorldPuzzleProvider puzzles
) : AbstractMissionStage<ActivateWorldPuzzleStageConfig>(config, services)
{
    private IActivatableWorldPuzzleController _puzzle = null!;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        // Cast during preparation, so an unsuitable puzzle stops the mission before the stage has
        // changed anything.
        _puzzle =
            puzzles.Get(Config.WorldPuzzleId) as IActivatableWorldPuzzleController
            ?? throw new InvalidOperationException($"World puzzle with id ({Config.WorldPuzzleId}) does not support activation");
        return Task.CompletedTask;
    }

    protected override void OnEnter()
    {
        _puzzle.Activate();
        IsStageComplete = true;
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        // After a success the puzzle stays active for the stages that follow; any other response
        // undoes the activation.
        if (response != MissionStageProgressResponse.Success)
            _puzzle.Deactivate();
    }
}

/// Waits until the puzzle is solved.
public sealed record CompleteWorldPuzzleStageConfig : AbstractMissionStageConfig
{
    public required WorldPuzzleId WorldPuzzleId { get; init; }
    public override bool IsContinuation => true;
    public override string StageName => $"Complete world puzzle ({WorldPuzzleId})";
}

/// Waits for the puzzle, unless it is solved already.
public sealed class CompleteWorldPuzzleStage(
    CompleteWorldPuzzleStageConfig config,
    BaseMissionStageServicesContainer services,
    IWorldPuzzleProvider puzzles,
    IRewardSpawner rewardSpawner
) : AbstractMissionStage<CompleteWorldPuzzleStageConfig>(config, services)
{
    private IWorldPuzzleController? _puzzle;

    protected override Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        _puzzle = puzzles.Get(Config.WorldPuzzleId);
        // Listening begins in preparation, so a puzzle solved before the stage is entered counts
        // too.
        _puzzle.PuzzleSolved += Complete;
        // A puzzle that is solved already completes the stage without passing through Complete, so
        // no reward appears for it.
        IsStageComplete = _puzzle.IsSolved;
        return Task.CompletedTask;
    }

    /// <summary>
    /// The mark is wanted only while the puzzle is unsolved. The position provider needs _puzzle,
    /// which preparation has set.
    /// </summary>
    protected override void OnEnter() =>
        Mark.Show(
            !IsStageComplete,
            () =>
                new MissionPointOfInterest(
                    new PuzzlePositionProvider(_puzzle!, Services.PlayerProvider),
                    IndicatorType.ReachPoint,
                    showBeacon: false
                )
        );

    /// <summary>
    /// OnDestroyAsync may remove the same listener again, which has no effect on an event that no
    /// longer holds it.
    /// </summary>
    protected override void OnExit(MissionStageProgressResponse response) => _puzzle?.PuzzleSolved -= Complete;

    /// The puzzle may still be unsolved, so the listener has to be removed.
    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        _puzzle?.PuzzleSolved -= Complete;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Runs only through the event, so the reward belongs to a solution that happens while the
    /// stage is listening.
    /// </summary>
    private void Complete(WorldPuzzleId _)
    {
        IsStageComplete = true;
        rewardSpawner.SpawnDefaultRewardAtPosition(_puzzle!.RewardPosition);
    }
}

/// Solves puzzles without the player.
public sealed record ForceCompleteWorldPuzzlesStageConfig : AbstractMissionStageConfig
{
    public IReadOnlyList<WorldPuzzleId> WorldPuzzleIds { get; init; } = [];
    public override string StageName => $"Force complete world puzzles ({WorldPuzzleIds.Count})";
}

public sealed class ForceCompleteWorldPuzzlesStage(
    ForceCompleteWorldPuzzlesStageConfig config,
    BaseMissionStageServicesContainer services,
    IWorldPuzzleProvider puzzles
) : AbstractMissionStage<ForceCompleteWorldPuzzlesStageConfig>(config, services)
{
    protected override void OnEnter()
    {
        // An empty list completes the stage at once. If the second of three ids is unsuitable, the
        // first puzzle is already solved when the exception leaves the loop, and the stage does
        // not complete.
        foreach (var id in Config.WorldPuzzleIds)
            (
                puzzles.Get(id) as IForceCompletableWorldPuzzleController
                ?? throw new InvalidOperationException($"World puzzle with id ({id}) does not support force complete")
            ).ForceComplete();
        IsStageComplete = true;
    }
}

public static class WorldPuzzleExtensions
{
    /// <summary>
    /// Throws instead of returning null, so callers can use the result without a check and the
    /// message names the id.
    /// </summary>
    public static IWorldPuzzleController Get(this IWorldPuzzleProvider puzzles, WorldPuzzleId id) =>
        puzzles.TryGet(id, out var puzzle) ? puzzle : throw new InvalidOperationException($"World puzzle with id ({id}) not found");
}
