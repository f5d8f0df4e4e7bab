namespace Korrin.Missions;

/// Offers a hero as help, unless the player has that hero already. The offer waits until the player's hero is calm, and the stage ends with
/// either answer. A player who moves on meanwhile sees the objective, which shows the way.
public sealed record TryHeroStageConfig : AbstractMissionStageConfig
{
    public required CharacterId CharacterId { get; init; }

    /// The place of the objective's mark.
    public PositionId IndicatorPositionId { get; init; } = new();
    public override string StageName => $"Offer {CharacterId}";
}

public sealed class TryHeroStage(
    TryHeroStageConfig config,
    BaseMissionStageServicesContainer services,
    ITryHeroService tryHeroService,
    IHeroesSquadService squad,
    IGameFeaturesConfiguration features,
    WindowQueue windows
) : AbstractMissionStage<TryHeroStageConfig>(config, services)
{
    /// Seconds after which a player who is still on the move is told where to go.
    private const float Pause = 2;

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
        var offer = windows.ShowAsync(Occasion.Rest, Open, _end.Token);
        if (await Wait.Until(() => _screen is not null, Pause).Unless(_end.Token) && _screen is null && Config.Objective is not null)
            Mark.Show(true, () => new MissionPointOfInterest(At(Config.IndicatorPositionId), IndicatorType.ReachPoint));
        IsStageComplete |= await offer;
    }

    private Task Open()
    {
        _screen = tryHeroService.ShowTryHeroScreen(Config.CharacterId, Services.PointsProvider);
        return _screen.Hide.WaitEventAsync();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _end.Cancel();
        if (response != MissionStageProgressResponse.Success)
            _screen?.Back.Execute(); // closes the offer, whose answer is no longer needed
    }

    /// Takes the hero back, however the mission has ended.
    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        tryHeroService.TakeBack(Services.PointsProvider);
        return Task.CompletedTask;
    }
}
