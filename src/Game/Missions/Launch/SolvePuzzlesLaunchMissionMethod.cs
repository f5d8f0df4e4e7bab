namespace Korrin.Missions;

/// Begins with the last of several puzzles, wherever that is. Until then a mark leads from one to the next.
public sealed record SolvePuzzlesLaunchMissionMethodConfig : AbstractLaunchMissionMethodConfig
{
    public required IReadOnlyList<WorldPuzzleId> Puzzles { get; init; }
    /// What is told when all are solved, and what they have uncovered has been seen.
    public required string Tag { get; init; }
    public required LocalizationId Objective { get; init; }
    /// What they are good for, said on the radio.
    public LocalizationId? Reason { get; init; }
    public override string Name => $"Solve puzzles until tag ({Tag}) triggered";
}

public sealed class SolvePuzzlesLaunchMissionMethod(
    SolvePuzzlesLaunchMissionMethodConfig config, ITriggerService triggerService, IWorldPuzzleProvider puzzles, IWorldPuzzleProgressService progress, IPlayerProvider playerProvider,
    IPointsOfInterestStorage points, IMissionObjectivePresenterProvider objectives, IUiNotificationService notifications, IGoalView view, IMissionCalls calls) : TriggerLaunchMethod<string>(triggerService, config.Tag)
{
    private readonly TaskMark _mark = new(GameplayActivityType.MainQuests, config.Objective, points, objectives.Get(GameplayActivityType.MainQuests), notifications, playerProvider, view);

    public override async Task WaitForAcceptAsync(CancellationToken cancellationToken)
    {
        progress.OnPuzzleComplete += LeadOn;
        try
        {
            LeadOn(config.Puzzles[0]);
            calls.CallAsync(config.Reason, cancellationToken).Forget();
            await base.WaitForAcceptAsync(cancellationToken);
        }
        finally
        {
            progress.OnPuzzleComplete -= LeadOn;
            _mark.Hide();
        }
    }

    private void LeadOn(WorldPuzzleId _)
    {
        _mark.Hide();
        var next = config.Puzzles.Where(puzzle => !progress.IsPuzzleComplete(puzzle)).Select(puzzle => puzzles.TryGet(puzzle, out var found) ? found : null).FirstOrDefault(puzzle => puzzle is not null);
        _mark.Show(next is not null, () => new MissionPointOfInterest(new PointOfInterestStaticPositionProvider(next!.RewardPosition), IndicatorType.ReachPoint));
    }
}
