using System.Diagnostics.CodeAnalysis;
using Korrin.UI;

namespace Korrin.Missions;

/// One fight of an arena, and its reward.
public sealed record ArenaAct
{
    public required FightWaveSetConfig WaveSetConfig { get; init; }
    public required int Cash { get; init; }

    /// An additional prize for this act, which is shown on the progress bar.
    public IContent? Prize { get; init; }
    public SpriteAssetId? PrizeIcon { get; init; }
    public PrizeLook PrizeLook { get; init; } = new();

    /// The hero to whom the prize belongs.
    public SpriteAssetId? HeroIcon { get; init; }
}

/// The look of a prize's picture on the progress bar.
public sealed record PrizeLook
{
    public Vector2 Scale { get; init; } = Vector2.One;
    public bool IsFlip { get; init; }

    /// Offset in pixels from its place on the progress bar.
    public Vector2 Offset { get; init; }

    /// Degrees, counter-clockwise.
    public float ZRotationAngle { get; init; }
}

/// An arena: one fight after the other, each harder. After each of them the player may leave or continue.
public sealed record ArenaStageConfig : AbstractMissionStageConfig
{
    public required IReadOnlyList<ArenaAct> Acts { get; init; }

    /// Portals of the mission that open whenever an enemy appears.
    public IReadOnlyList<MissionEntityId> Portals { get; init; } = [];
    public IBotsBrainConfig? BotsBrainConfig { get; init; }

    /// The arena's id for the statistics of victories.
    public ArenaId? ArenaId { get; init; }
    public bool DisableArenaProgressionPopup { get; init; }

    /// Whether the window after an act only counts the acts, and shows no way to the last one.
    public bool NeedToSkipProgressBar { get; init; }

    /// Whether the player may leave before the last act is won.
    public bool IsLeaveButtonEnabled { get; init; } = true;
    public ArenaLook Look { get; init; } = new();
    public override IEnumerable<FightWaveSetConfig> Fights => Acts.Select(act => act.WaveSetConfig);
    public override string StageName => "Arena";
}

public sealed class ArenaStage(
    ArenaStageConfig config,
    BaseMissionStageServicesContainer services,
    WavesFight fight,
    IContentService contentService,
    IContentClaimController claims,
    FightWon won,
    IGameMetricWriter metrics,
    IResourceViewConfiguration resources
) : AbstractMissionStage<ArenaStageConfig>(config, services)
{
    /// Seconds of the countdown, and seconds of applause.
    private const int Countdown = 3;
    private const float Applause = 1.5f;

    /// The message for a player who leaves without a promised costume, and the seconds for which it is shown.
    private const string Unpicked = "arena/Unpicked";
    private const float Reading = 4;

    /// Seconds for which the next heroes to win are shown.
    private const float Outlook = 3;

    private readonly ArenaProgressViewModel _progress = services.WindowProvider.GetPopup<ArenaProgressViewModel>(asSingle: true);
    private readonly NextArenaLevelPopupViewModel _next = services.WindowProvider.GetPopup<NextArenaLevelPopupViewModel>(asSingle: true);
    private readonly NextWavePopupViewModel _wave = services.WindowProvider.GetPopup<NextWavePopupViewModel>(asSingle: true);
    private readonly BattleScreenViewModel _screen = services.WindowProvider.GetScreen<BattleScreenViewModel>();
    private readonly HintsPopupViewModel _hints = services.WindowProvider.GetPopup<HintsPopupViewModel>(asSingle: true);
    private readonly CancellationTokenSource _end = new();
    private readonly ProgressionObjective _objective = new(
        services.ActivityType,
        _ => "",
        config.Objective is { } header ? new(header) : null
    )
    {
        Place = () => fight.Nearest?.Body.Position,
    };
    private FightGuide? _guide;
    private bool _hasLeft;
    private int _actsWon;

    /// The heroes who can be won, and after which act. Their portraits take a while, so they are requested before the first fight.
    private readonly List<(int Act, Sprite Face)> _heroes =
    [
        .. config
            .Acts.Select((act, index) => (index + 1, act.HeroIcon))
            .Where(act => act.HeroIcon is not null)
            .Select(act => (act.Item1, services.AssetDatabase.GetSprite(act.HeroIcon!))),
    ];

    /// Leaving before the first victory counts as a failure.
    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
        [.. base.DefaultFailConfigs, new PredicateFailStageListenerConfig(FailMissionStageReason.Left, () => _hasLeft && _actsWon == 0)];

    protected override Task OnPrepareAsync(CancellationToken cancellationToken) => Prepare(Config.Acts[0], cancellationToken);

    protected override void OnEnter()
    {
        if (Config.Objective is not null)
        {
            _objective.IsVisible = true;
            RegisterObjective(_objective);
        }
        fight.OnProgress += ShowProgress;
        fight.OnNextWave += TellWave;
        _progress.TryShow.Execute(null);
        _hints.HoldsNewsBack = true;
        Services.SignalBus.Fire(new SetLeaveButtonActiveSignal(Config.IsLeaveButtonEnabled));
        _screen.LeaveArena.AddListener(Leave);
        _guide = new(fight, Mark, Services.PlayerProvider, Services.PointsOfInterestStorage, markDistance: 0);
        Play(_end.Token).Forget();
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _end.Cancel();
        _guide?.Stop();
        _hints.HoldsNewsBack = false;
        Services.SignalBus.Fire(new SetLeaveButtonActiveSignal(false));
        _screen.LeaveArena.RemoveListener(Leave);
        _screen.YouCanLeave.Value = false;
        fight.OnProgress -= ShowProgress;
        fight.OnNextWave -= TellWave;
        _progress.IsPopupEnabled.Value = false;
        _next.Hide.Execute(null);
        fight.ClearWaves();
        if (_actsWon > 0 && _actsWon < Config.Acts.Count && IsHeroToWin)
            Services.UiNotificationsService.ShowNotificationAsync(Unpicked, default, Reading).Forget();
    }

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        fight.End(clearReason);
        return Task.CompletedTask;
    }

    /// Ends the arena with what was won so far.
    private void Leave() => _hasLeft = true;

    private Task Prepare(ArenaAct act, CancellationToken token) =>
        fight.PrepareAsync(act.WaveSetConfig, Positions.Get(Config.PositionId), Config.BotsBrainConfig, token);

    private async Task Play(CancellationToken token)
    {
        var goesOn = true;
        for (var act = 0; goesOn && act < Config.Acts.Count; act++)
        {
            if (act > 0)
                await Prepare(Config.Acts[act], token);
            await CountDown(token);
            goesOn = await Fight(token);
            if (goesOn)
                goesOn = await Celebrate(act, Pay(act), token);
        }
        IsStageComplete = _actsWon > 0;
    }

    /// True when the player has won, and false when he has left.
    private async Task<bool> Fight(CancellationToken token)
    {
        _progress.IsPopupEnabled.Value = !Config.DisableArenaProgressionPopup;
        OpenPortals();
        fight.Enter();
        _guide!.Start(StagePosition);
        await Wait.Until(() => fight.Progress >= 1 || _hasLeft).With(token);
        _guide.Stop();
        if (_hasLeft)
            return false;
        _actsWon++;
        return true;
    }

    /// Gives the reward before the applause and the window: the player may quit meanwhile. Returns the prize, if there is a new one.
    private IContent? Pay(int act)
    {
        contentService.ApplyContent(new ResourceContent(new Cash(Config.Acts[act].Cash)), new("Arena", ""));
        DeedDone();
        var prize = IsToWin(Config.Acts[act].Prize) ? Config.Acts[act].Prize : null;
        if (prize is not null)
            contentService.ApplyContent(prize, new("Arena", ""));
        if (act == Config.Acts.Count - 1 && Config.ArenaId is { } arena)
            metrics.WriteMetric(new CompleteArenaMetric(arena));
        _objective.Progress = (act + 1f) / Config.Acts.Count;
        return prize;
    }

    /// The applause, and then the windows. True when the player wants another act.
    private async Task<bool> Celebrate(int act, IContent? prize, CancellationToken token)
    {
        _progress.IsPopupEnabled.Value = false;
        // Whatever still flies or burns may fell the hero, and a defeat would soon be final.
        for (var end = Clock.Now + Applause; Clock.Now < end; await Wait.Frame.With(token))
            won.Revive();
        fight.ClearWaves();
        _wave.Hide.Execute(null);
        _screen.YouCanLeave.Value = Config.IsLeaveButtonEnabled;
        var goesOn = await ShowResult(act, token);
        if (goesOn)
            _hasLeft = false; // the player may have pressed the button for leaving during the applause
        if (prize is not null)
            await Present(prize, token);
        if (act == Config.Acts.Count - 1 || goesOn && IsHeroToWin)
            await ShowHeroes(act, token);
        return goesOn;
    }

    private async Task CountDown(CancellationToken token)
    {
        _next.ArenaColor.Value = Config.Look.MainColor;
        _next.BackgroundColor.Value = Config.Look.BackgroundColor;
        _next.TryShow.Execute(null);
        for (var left = Countdown; left > 0; left--)
        {
            _next.NextLevelCountText.Value = left;
            await Wait.Seconds(1).With(token);
        }
        _next.Hide.Execute(null);
    }

    /// Shows the reward. True when the player wants another act.
    private async Task<bool> ShowResult(int act, CancellationToken token)
    {
        var window = Services.WindowProvider.GetPopup<ArenaMissionCompleteViewModel>(asSingle: true);
        bool? goesOn = null;
        void GoOn() => goesOn = true;
        void Leave() => goesOn = false;
        window.Continue.AddListener(GoOn);
        window.Exit.AddListener(Leave);
        try
        {
            window.Items.Clear();
            window.ArenaMissionsProgressBarCount = Config.Acts.Count;
            for (var i = 0; i < Config.Acts.Count; i++)
                if (Config.Acts[i].PrizeIcon is { } icon)
                    window.Items.Add(
                        new()
                        {
                            ContentIcon = Services.AssetDatabase.GetSprite(icon),
                            IsCollected = i <= act,
                            Share = (i + 1f) / Config.Acts.Count,
                            IconScale = Config.Acts[i].PrizeLook.Scale,
                            IsFlip = Config.Acts[i].PrizeLook.IsFlip,
                            IconOffset = Config.Acts[i].PrizeLook.Offset,
                            ZRotationAngle = Config.Acts[i].PrizeLook.ZRotationAngle,
                        }
                    );
            Describe(window, new Cash(Config.Acts[act].Cash));
            window.NeedToSkipProgressBar = Config.NeedToSkipProgressBar;
            window.MissionCount.OnNext(act + 1);
            var isLast = act + 1 == Config.Acts.Count;
            window.IsContinueEnabled.Value = !isLast;
            window.IsLeaveButtonEnabled.Value = isLast || Config.IsLeaveButtonEnabled;
            window.TryShow.Execute(null);
            await Wait.Until(() => goesOn is not null).With(token);
            return goesOn == true;
        }
        finally
        {
            window.Continue.RemoveListener(GoOn);
            window.Exit.RemoveListener(Leave);
            window.Hide.Execute(null);
        }
    }

    private void Describe(ArenaMissionCompleteViewModel window, Cash reward)
    {
        window.MainColor.Value = Config.Look.MainColor;
        window.SliderFillGradient.Value = Config.Look.SliderFillGradient;
        window.ProgressLabel.Value = Config.Look.ProgressLabel;
        window.RewardAmount.Value = reward.Amount;
        window.RewardSprite.Value = resources.GetIcon(reward);
        var words = resources.GetLocalization(reward);
        window.RewardLabel.Value = words?.ResourceLabel.ToString() ?? "";
        window.RewardDescription.Value = words?.ResourceDescription.ToString() ?? "";
    }

    /// Shows the progress towards the next heroes.
    private async Task ShowHeroes(int act, CancellationToken token)
    {
        if (_heroes.Count == 0)
            return;
        var window = Services.WindowProvider.GetPopup<ArenaMissionCompleteProgressPopupViewModel>(asSingle: true);
        window.HideNotification.Execute();
        window.ArenaMissionsProgressBarCount = Config.Acts.Count;
        window.HeroLevelsRequired = [.. _heroes.Select(hero => hero.Act)];
        window.HeroSprites = [.. _heroes.Select(hero => hero.Face)];
        window.ArenaColor.Value = Config.Look.MainColor;
        window.BackgroundColor.Value = Config.Look.BackgroundColor;
        window.HeroBackgroundColor.Value = Config.Look.HeroBackgroundColor;
        window.Reward.IconSprite.Value = resources.GetIcon(new Cash());
        window.Reward.Amount.Value = Config.Acts[act].Cash;
        window.MissionCountText.OnNext(act + 1);
        window.TryShow.Execute(null);
        (act + 1 == Config.Acts.Count ? window.ShowVictoryMode : window.ShowRewardMode).Execute();
        window.FillProgress.Execute();
        try
        {
            await Wait.Seconds(Outlook).With(token);
        }
        finally
        {
            window.Hide.Execute(null);
        }
    }

    /// Shows the thank-you card for a prize.
    private async Task Present(IContent prize, CancellationToken token)
    {
        claims.ClaimContent(prize);
        await Wait.Seconds(0.5f).With(token);
    }

    private bool IsHeroToWin => _heroes.Count > 0 && IsToWin(Config.Acts[^1].Prize);

    private bool IsToWin([NotNullWhen(true)] IContent? prize) => prize is not null && !contentService.IsOwned(prize);

    private void ShowProgress(float progress) => _progress.Progress.Value = progress;

    private void TellWave()
    {
        OpenPortals();
        _wave.TryShow.Execute(null);
    }

    private void OpenPortals()
    {
        foreach (var id in Config.Portals)
            if (Services.EntityProvider.TryGet(id, out var entity))
                entity.Entity.Find<ArenaPortal>()?.OpenArenaPortal();
    }
}
