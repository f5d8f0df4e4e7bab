using Korrin.UI;
using Korrin.Units.CoreUnit.Interaction;
using Korrin.Units.CoreUnit.Skills;
using R3;

namespace Korrin.Missions;

/// The player has to protect a character for a while against any number of enemies.
public sealed record DefendUnitStageConfig : AbstractMissionStageConfig
{
    public required UnitPreset UnitToDefend { get; init; }

    /// The character's outfit, instead of the usual one.
    public Skin? Skin { get; init; }
    public required SpriteAssetId UnitSprite { get; init; }
    public LocalizationId ProgressLabel { get; init; } = new("defend/Progress");

    /// The character's place; if empty, the stage's own.
    public PositionId UnitPositionId { get; init; } = new();

    /// Where the character runs to work, and the direction there; if empty, the character works from the start.
    public PositionId WorkPositionId { get; init; } = new();

    /// The character's skill at work, which no attack interrupts.
    public DefendSkillModel? WorkSkill { get; init; }

    /// Seconds from the beginning of the work to the beginning of the fight.
    public float BattleStartDelay { get; init; } = 1.5f;

    /// Seconds.
    public float DefendDuration { get; init; } = 45;
    public int DefendUnitHealth { get; init; } = 400;

    /// How much the character attracts enemies; the player's value is 1.
    public float TargetAttractiveness { get; init; } = 2;
    public IBotsBrainConfig? TargetBrainConfig { get; init; }

    /// The character's animation while no enemy is near, and the one towards a near enemy.
    public AnimatorTriggerInfo? Work { get; init; }
    public AnimatorTriggerInfo? Scolding { get; init; }

    /// What the character says to the player after the rescue.
    public UnitInteractionConfiguration? ClosingTalk { get; init; }

    /// The enemies. When all are defeated, the waves start again.
    public required FightWaveSetConfig WaveSetConfig { get; init; }
    public IReadOnlyList<FoeShout> Shouts { get; init; } = [];
    public override IEnumerable<FightWaveSetConfig> Fights => [WaveSetConfig];
    public override string StageName => $"Defend ({UnitToDefend.Id})";
}

public sealed class DefendUnitStage(
    DefendUnitStageConfig config,
    BaseMissionStageServicesContainer services,
    WavesFight fight,
    FightWon won,
    IUnitFactory unitFactory,
    IBotTargetsStorage targetsStorage,
    IBotsBrainConfigStorage brainConfigStorage,
    IActiveEnemyProvider activeEnemies,
    ICameraLockService cameraLockService,
    IPointOfInterestVisibilityService marks,
    ICityCrowdService? crowd = null
) : AbstractMissionStage<DefendUnitStageConfig>(config, services)
{
    /// Seconds until the next enemies come, and seconds for which the panel stays afterwards.
    private const float WavePauseSeconds = 1.5f;
    private const float PanelSeconds = 2;

    /// Metres within which the character reacts to an enemy, and metres within which the player must be for the attack to begin, so that
    /// the player can help.
    private const float Near = 4;
    private const float HelpNear = 50;

    /// Seconds after which a character who finds no way to the work place is moved there.
    private const float LongestWay = 12;

    /// Seconds for which the thanks are shown even if the player keeps running.
    private const float Notice = 2;

    /// Metres by which the player must move to leave the picture.
    private const float OutOfPicture = 4;

    private readonly TalkView _view = new(cameraLockService, services.WindowProvider, marks, crowd);
    private readonly CoroutineContainer _clock = new();
    private readonly CoroutineContainer _manners = new();
    private readonly EnemiesAtRest _waiting = new();
    private readonly PointMark _mark = new(services.PointsOfInterestStorage);
    private readonly DefendObjectMissionPopupViewModel _popup = services.WindowProvider.GetPopup<DefendObjectMissionPopupViewModel>(
        asSingle: true
    );
    private IUnit? _unit;
    private IDisposable? _health;
    private bool _isFight;

    private bool IsLost => _unit is { State.Health.CurrentValue: < 1 };

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
        [.. base.DefaultFailConfigs, new PredicateFailStageListenerConfig(FailMissionStageReason.UnitLost, () => IsLost)];

    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var at = Positions.Get(Config.UnitPositionId.IsNone() ? Config.PositionId : Config.UnitPositionId);
        var unit = _unit = unitFactory.SpawnNeutral(Config.UnitToDefend, at.Position, at.Rotation);
        if (Config.Skin is { } skin)
            unit.SetSkin(skin, null);
        unit.Health.Init(Config.DefendUnitHealth);
        unit.State.SetHealth(Config.DefendUnitHealth);
        unit.State.AttractivenessAsTarget = Config.TargetAttractiveness;
        unit.IsActive = true;
        await PrepareFight(cancellationToken);
    }

    protected override void OnEnter()
    {
        _clock.Start(HoldOut(_unit!));
    }

    protected override void OnExit(MissionStageProgressResponse response)
    {
        _clock.Stop();
        _manners.Stop();
        _view.Free();
        EndFight(response == MissionStageProgressResponse.Success);
    }

    protected override Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        if (_unit is not { } unit)
            return Task.CompletedTask;
        HidePanel();
        fight.End(clearReason);
        brainConfigStorage.ResetConfig(unit);
        if (unit.IsExist && clearReason == MissionClearReason.Complete)
            unit.Body.Transform.SceneObject.Add(new LeavesUnseen());
        else if (unit.IsExist)
            unit.DestroyUnit();
        _unit = null;
        return Task.CompletedTask;
    }

    private void HidePanel()
    {
        if (_health is null)
            return;
        _health.Dispose();
        _health = null;
        _popup.DefendMissionActivated.Value = false;
        Routines.Start(CoroutineExtention.WaitAndStart(PanelSeconds, Hide));

        // Another defence may have begun meanwhile, with the same panel.
        void Hide()
        {
            if (!_popup.DefendMissionActivated.Value)
                _popup.Hide.Execute(null);
        }
    }

    private Routine HoldOut(IUnit unit)
    {
        var isAtWork = Config.WorkPositionId.IsNone();
        if (isAtWork)
            _manners.Start(CarryOn(unit));
        while (!Services.PlayerProvider.IsPlayerNear(unit.Body.Position, HelpNear))
            yield return Wait.Frame;
        if (!isAtWork)
        {
            yield return Wait.For(GoToWork(unit, Positions.Get(Config.WorkPositionId)));
            _manners.Start(CarryOn(unit));
            yield return Wait.Seconds(Config.BattleStartDelay);
        }
        Begin(unit);
        yield return Wait.For(Count());
        unit.State.Attributes.TryApply(UnitAttributesUtility.Invulnerable);
        EndFight(isWon: true);
        won.Revive();
        FireStageMetaDataAnalytic(new ObjectMetaDataEvent(unit));
        DeedDone(); // the player need not wait for the thanks
        _manners.Stop();
        unit.CombatManager.InterruptAll();
        if (Config.ClosingTalk is { } talk)
        {
            HidePanel();
            yield return Wait.For(Thank(unit, talk));
        }
        IsStageComplete = true;
    }

    /// Shows the character who thanks the player, wherever the fight has ended, until the player moves on.
    private Routine Thank(IUnit unit, UnitInteractionConfiguration talk)
    {
        var framedAt = Player?.Body.Position ?? unit.Body.Position;
        if (Player is { } player)
        {
            _view.Frame(player.Body, unit.Body.Position);
            Routines.Start(TalkManners.Turn(player.Body.Transform, unit.Body.Position));
        }
        var words = unit.LetTalk(talk).StartInteraction();
        for (var seen = Clock.Now + Notice; !words.IsCompleted && (Clock.Now < seen || !HasWalkedOn()); )
            yield return Wait.Frame;
        _view.Free();
        yield return Wait.For(words);

        bool HasWalkedOn() => TalkManners.WalksOn || Services.PlayerProvider.IsPlayerFar(framedAt, OutOfPicture);
    }

    private Routine GoToWork(IUnit unit, PositionConfig work)
    {
        var way = new NavMeshMovement(unit);
        for (var late = Clock.Now + LongestWay; !unit.IsReachedPoint(work.Position) && Clock.Now < late; )
        {
            way.Move(work.Position, isRun: true);
            yield return Wait.Frame;
        }
        unit.Movement.StopMove();
        unit.Body.Transform.Place = new(work.Position, work.Rotation);
        if (Config.WorkSkill is { } skill)
            unit.CombatManager.ActiveSkills?.Add(skill).Use(ButtonState.None, []);
    }

    private void Begin(IUnit unit)
    {
        if (Config.TargetBrainConfig is { } brain)
            brainConfigStorage.SetConfigForTarget(unit, brain);
        targetsStorage.Add(unit);
        _mark.Show(unit.Body.Transform.ToSimplePointOfInterest(IndicatorType.SideMissionProtection));
        _popup.Duration.Value = Config.DefendDuration;
        _popup.MaxHealth.Value = Config.DefendUnitHealth;
        _health = unit.State.Health.Subscribe(health => _popup.Health.Value = health);
        _popup.ProgressLabelKey.Value = Config.ProgressLabel.ToString()!;
        _popup.UnitName.Value = Config.UnitToDefend.Name.ToString()!;
        _popup.UnitImage.Value = Services.AssetDatabase.GetSprite(Config.UnitSprite);
        _popup.DefendMissionActivated.Value = true;
        _popup.TryShow.Execute(null);
        Services.SignalBus.Fire(new StartInfinityWavesSignal());
        fight.Enter();
        fight.Shout(Config.Shouts);
        _isFight = true;
    }

    private void EndFight(bool isWon)
    {
        _waiting.Dispose();
        _mark.Hide();
        if (_unit is { } unit)
            targetsStorage.Remove(unit);
        if (!_isFight)
            return;
        _isFight = false;
        Services.SignalBus.Fire(new StopInfinityWavesSignal());
        fight.SendHome();
        if (!isWon)
            crowd?.Hush();
    }

    private Task PrepareFight(CancellationToken cancellationToken) =>
        fight.PrepareAsync(Config.WaveSetConfig, Positions.Get(Config.PositionId), null, cancellationToken);

    private Routine CarryOn(IUnit unit)
    {
        var place = unit.Body.Position + unit.Body.Forward;
        while (unit is { IsExist: true, State.IsDead: false })
        {
            var caller = UnitUtils.GetTargetsInSphere(unit.Body.Position, Near, [unit], UnitTeam.Player).FirstOrDefault();
            if ((caller is null ? Config.Work : Config.Scolding) is not { } manner)
                yield break;
            unit.Movement.LookAtTarget(caller?.Body.Position ?? place, ignoreState: true);
            yield return Wait.Seconds(unit.Animator.SetTrigger(manner));
        }
    }

    private Routine Count()
    {
        var elapsed = 0f;
        var rested = 0f;
        while (elapsed <= Config.DefendDuration)
        {
            yield return Wait.Frame;
            // The clock stops while the hero is defeated.
            if (Services.PlayerProvider.Unit is not { State.IsDead: false })
            {
                _waiting.Hold(activeEnemies.ActiveEnemy);
                continue;
            }
            _waiting.Dispose();
            _popup.TimeLeft.Value = elapsed += Clock.Delta;
            rested = fight.Progress < 1 ? 0 : rested + Clock.Delta;
            if (rested < WavePauseSeconds)
                continue;
            fight.ClearWaves();
            yield return Wait.For(PrepareFight(default));
            fight.Enter();
        }
    }
}
