namespace Korrin.Missions;

/// An offer of somebody to help, unless they are there already. It waits until the hero is calm, and is over when the player has answered,
/// whatever that was.
public sealed record TryHeroStageConfig : AbstractMissionStageConfig
{
    public required CharacterId CharacterId { get; init; }
    public override string StageName => $"Offer {CharacterId}";
}

public sealed class TryHeroStage(
    TryHeroStageConfig config,
    BaseMissionStageServicesContainer services,
    ITryHeroService tryHeroService,
    IHeroesSquadService squad,
    IGameFeaturesConfiguration features,
    IViewNavigationTrackingService views,
    ICalmHero hero
) : AbstractMissionStage<TryHeroStageConfig>(config, services)
{
    private readonly CancellationTokenSource _end = new();
    private TryHeroScreenViewModel? _screen;

    protected override void OnEnter()
    {
        if (!features.IsTryHeroEnabled || squad.Members.Any(member => member.CharacterId == Config.CharacterId))
        {
            IsStageComplete = true;
            return;
        }
        Offer().Forget();
    }

    private async Task Offer()
    {
        if (!await Wait.Until(() => views.IsCurrentViewBattleScreen && hero.IsCalm).Unless(_end.Token))
            return;
        _screen = tryHeroService.ShowTryHeroScreen(Config.CharacterId, staysUntilTakenBack: true);
        _screen.Hide.AddListener(Finish);
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _end.Cancel();
        _screen?.Hide.RemoveListener(Finish);
        if (response != MissionStageProgressResponse.Success)
            _screen?.Back.Execute(); // the offer is closed: nobody waits for an answer
    }

    /// Sends the hero home, however the mission has ended.
    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        if (_screen is not null)
            tryHeroService.TakeBack();
        return Task.CompletedTask;
    }

    private void Finish(Action? _) => IsStageComplete = true;
}
