namespace Korrin.Missions;

/// Starts the mission when the last of several puzzles is solved, in any place. Until then a mark leads from one to the next.
public sealed record SolvePuzzlesLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required IReadOnlyList<PuzzleTask> Puzzles { get; init; }

    /// The tag that is triggered when all puzzles are solved and the player has seen the result.
    public required string Tag { get; init; }

    /// The reason to solve them, as a radio message.
    public LocalizationId? Reason { get; init; }
    public override string Name => $"Solve puzzles until tag ({Tag}) triggered";
}

/// One of the puzzles, and the task that is shown meanwhile.
public sealed record PuzzleTask(WorldPuzzleId Id, LocalizationId Objective);

public sealed class SolvePuzzlesLaunchMissionMethod(
    SolvePuzzlesLaunchMissionMethodConfig config,
    ITriggerService triggerService,
    IWorldPuzzleProvider puzzles,
    IWorldPuzzleProgressService progress,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage points,
    IMissionObjectivePresenterProvider objectives,
    IUiNotificationService notifications,
    GoalView view,
    MissionCalls calls
) : TriggerLaunchMethod<string>(triggerService, config.Tag)
{
    private TaskMark? _mark;
    private WorldPuzzleId? _next;

    public override async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        progress.OnPuzzleComplete += LeadOn;
        try
        {
            LeadOn(config.Puzzles[0].Id);
            calls.CallAsync(config.Reason, cancellationToken).Forget();
            await base.WaitForAcceptAsync(cancellationToken);
        }
        finally
        {
            progress.OnPuzzleComplete -= LeadOn;
            _mark?.Hide();
            _next = null;
        }
    }

    private void LeadOn(WorldPuzzleId _)
    {
        foreach (var task in config.Puzzles)
        {
            if (progress.IsPuzzleComplete(task.Id) || !puzzles.TryGet(task.Id, out var puzzle))
                continue;
            if (task.Id == _next)
                return; // the player has solved a later puzzle: the mark stays
            _next = task.Id;
            _mark?.Hide();
            _mark = new(
                GameplayActivityType.MainQuests,
                task.Objective,
                points,
                objectives.Get(GameplayActivityType.MainQuests),
                notifications,
                playerProvider,
                view,
                puzzle as ICounted
            );
            _mark.Show(
                true,
                () => new MissionPointOfInterest(new PuzzlePositionProvider(puzzle, playerProvider), IndicatorType.ReachPoint)
            );
            return;
        }
        _mark?.Hide();
    }
}
