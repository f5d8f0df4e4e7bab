/*
 * Runs the life of a suitcase from the throw to its end. OnEnabled refills it, registers it, shows
 * its mark and starts three routines: one makes it reachable, one lets it go when the player is
 * far away, and one counts down to the explosion. It ends by being opened, left behind or run out
 * of time. OpenLootBox stops the last two routines first, and OnDisabled stops all three and
 * withdraws the suitcase from the services.
 */
namespace Korrin.World;

/// A suitcase. After being shaken long enough it ticks, and explodes if the player does not open it in time.
public sealed class SuitcaseLootBox : BaseLootBoxObject, ITweenable
{
    private const string TickSoundKey = "SuitcaseTick";
    private const string BlowSoundKey = "Blast";
    private const string LandSoundKey = "LandLight";

    /// Seconds: after a throw in which it cannot be opened, for opening the lid, and for disappearing.
    private const float UnreachableTime = 1;
    private const float LidTime = 0.5f;
    private const float VanishTime = 0.3f;

    /// Seconds between two ticks, at first and near the end.
    private const float TickInterval = 1;
    private const float HurriedTickInterval = 0.25f;
    /// <summary>
    /// Seconds left at which the quick ticking begins.
    /// </summary>
    private const float Hurry = 5;
    private const float DistanceCheckDelay = 0.5f;
    private const float DistanceCheckInterval = 0.1f;

    private const float GroundReach = 2.5f;

    /// Metres within which the player is told what to do about the ticking, and the seconds for which that is shown.
    private const float Earshot = 15;
    private const float NewsTime = 3;
    private const string Ticks = "hud/Ticks";

    private static readonly Layer LootBoxLayer = Layer.Named("LootBox");
    private static readonly Layer TransparentLayer = Layer.Named("TransparentUnit");

    private readonly CoroutineContainer _distanceCheck = new();
    private readonly CoroutineContainer _lifeCycle = new();
    private readonly CoroutineContainer _layerChange = new();
    private ILootBoxService _lootBoxService = null!;
    private ISuitcaseConfiguration _configuration = null!;
    private IPlayerProvider _playerProvider = null!;
    private EffectsPoolsManger _effects = null!;
    private ISuitcasesService _suitcasesService = null!;
    private IViewportIndicatorsService _viewportIndicators = null!;
    private IUiNotificationService _notifications = null!;
    private IGameplayActivityProvider _activities = null!;

    public Rarity Rarity { get; init; }
    public required Throwable Throwable { get; init; }
    public required LootBoxLid Lid { get; init; }

    /// A lamp that flashes with each tick.
    public SceneObject? Lamp { get; init; }
    public SoundKey? OpenSound { get; init; }

    /// How the explosion throws units; the damage is set elsewhere.
    public DamageObject BlowHit { get; init; } = new();

    /// <summary>
    /// LootBoxService sorts and finds containers by this type and not by Rarity, so rarities with
    /// the same type are alike to it.
    /// </summary>
    public override LootBoxType LootBoxType =>
        Rarity switch
        {
            Rarity.Uncommon or Rarity.Rare or Rarity.Legendary => LootBoxType.LegendarySuitcase,
            Rarity.Epic => LootBoxType.EpicSuitcase,
            _ => LootBoxType.CommonSuitcase,
        };
    public override bool IsAdsEnabled => SuitcaseInfo.IsAdsEnabled;

    public bool IsTicking => SuitcaseInfo.IsSuitcaseTimerEnabled;

    protected override string HeroSenseId => IndicatorName;

    private ISuitcaseInfo SuitcaseInfo => _configuration.GetInfo(Rarity);

    /// The id of its mark. It is unique, because several suitcases may exist.
    private string IndicatorName => $"Suitcase{SceneObject.Id}";

    public void Construct(
        ILootBoxService lootBoxService,
        ISuitcaseConfiguration configuration,
        IPlayerProvider playerProvider,
        EffectsPoolsManger effects,
        ISuitcasesService suitcasesService,
        IViewportIndicatorsService viewportIndicators,
        IUiNotificationService notifications,
        IGameplayActivityProvider activities
    )
    {
        _lootBoxService = lootBoxService;
        _configuration = configuration;
        _playerProvider = playerProvider;
        _effects = effects;
        _suitcasesService = suitcasesService;
        _viewportIndicators = viewportIndicators;
        _notifications = notifications;
        _activities = activities;
    }

    public Transform Root => Transform;

    /// The callback for the end of a throw. It adapts the suitcase to the height and slope of the ground.
    public Action GetCallback() =>
        () =>
        {
            if (Ground.TryFind(Transform.Position, GroundReach, GroundReach, out var hit))
                Transform.Place = new(hit.Point, Quaternion.Between(Transform.Rotation * Vector3.Up, hit.Normal) * Transform.Rotation);
            GlobalAudioPlayer.PlaySFXAtPosition(LandSoundKey, Transform.Position);
        };

    /// Closes and refills the suitcase.
    public void Setup()
    {
        IsCollected = false;
        EnableColliders();
        Lid.Shut();
        Transform.LocalScale = Vector3.One;
    }

    public override void SetCollected()
    {
        base.SetCollected();
        Throwable.Release();
    }

    protected override void OnEnabled()
    {
        Setup();
        _suitcasesService.RegisterSuitcase(Rarity, SceneObject);
        // Fetched once, so that the mark, the distance check and the countdown work with the same
        // settings.
        var info = SuitcaseInfo;
        ShowMark(info, info.BlowTimerSeconds);
        _distanceCheck.Start(LeaveBehind(info.DisappearDistance));
        _lifeCycle.Start(Tick(info));
        _layerChange.Start(BecomeReachable());
    }

    protected override void OnDisabled()
    {
        _viewportIndicators.RemoveIndicator(IndicatorName);
        _suitcasesService.UnregisterSuitcase(Rarity, SceneObject);
        // Keeps the service from offering a suitcase that is no longer in play.
        _lootBoxService.RemoveLootBox(this);
        _distanceCheck.Stop();
        _lifeCycle.Stop();
        _layerChange.Stop();
    }

    protected override async Task OpenLootBox()
    {
        // Both routines end in a release, and the countdown may also explode, so they must not run
        // on while the lid opens.
        _distanceCheck.Stop();
        _lifeCycle.Stop();
        _viewportIndicators.RemoveIndicator(IndicatorName);
        GlobalAudioPlayer.PlaySFXAtPosition(OpenSound, Transform.Position);
        PlayOpenedEffect();
        Lid.Open();
        await Wait.Seconds(LidTime);
        // The suitcase may be destroyed during the wait, and its transform must not be used after
        // that.
        if (!this.IsAlive)
            return;
        Tween.Scale(Transform, Vector3.Zero, VanishTime).With(Ease.BackIn);
        await Wait.Seconds(VanishTime);
    }

    /// <summary>
    /// The seconds are passed separately from the settings, so that a mark shown again after a
    /// minigame starts with the time that is left.
    /// </summary>
    private void ShowMark(ISuitcaseInfo info, float seconds) =>
        _viewportIndicators.ShowAlertIndicator(
            new(IndicatorName, Transform, IndicatorType.Suitcase, null, seconds, info.IsSuitcaseTimerEnabled)
        );

    private Routine BecomeReachable()
    {
        // LootBoxDetector looks only at the LootBox layer, so on this layer it does not notice the
        // suitcase.
        SceneObject.Layer = TransparentLayer;
        yield return Wait.Seconds(UnreachableTime);
        SceneObject.Layer = LootBoxLayer;
        if (IsTicking && !_playerProvider.IsPlayerFar(Transform.Position, Earshot))
            _notifications.ShowNotificationAsync(Ticks, default, NewsTime).Forget();
    }

    private Routine LeaveBehind(float distance)
    {
        yield return Wait.Seconds(DistanceCheckDelay);
        // Taken once after the delay; the distance is measured from here even if the suitcase
        // moves later.
        var place = Transform.Position;
        while (!_playerProvider.IsPlayerFar(place, distance))
            yield return Wait.Seconds(DistanceCheckInterval);
        // Lets the suitcase go without an explosion.
        Throwable.Release();
    }

    /// <summary>
    /// Counts down even if the timer is disabled: then there is no sound or lamp, but the suitcase
    /// is still released at the end. With zero seconds the loop is skipped.
    /// </summary>
    private Routine Tick(ISuitcaseInfo info)
    {
        var minigame = _activities.GetIsRunningState(GameplayActivityType.MiniGame);
        for (var left = info.BlowTimerSeconds; left > 0; )
        {
            // The player cannot reach the suitcase during a minigame, so its time stands still.
            if (minigame.CurrentValue)
            {
                _viewportIndicators.RemoveIndicator(IndicatorName);
                while (minigame.CurrentValue)
                    yield return Wait.Frame;
                ShowMark(info, left);
            }
            // With 7 seconds left there are two pauses of 1 second; at exactly 5 the short ones
            // begin, 20 of 0.25. The minimum keeps the last pause from exceeding the time left:
            // 0.1 seconds give a pause of 0.1.
            var pause = MathF.Min(left, left > Hurry ? TickInterval : HurriedTickInterval);
            if (info.IsSuitcaseTimerEnabled)
            {
                GlobalAudioPlayer.PlaySFXAtPosition(TickSoundKey, Transform.Position);
                Lamp?.IsActive = true;
            }
            yield return Wait.Seconds(pause / 2);
            // The lamp is lit for the first half of each pause, so it flashes faster as the ticks
            // do.
            Lamp?.IsActive = false;
            yield return Wait.Seconds(pause / 2);
            left -= pause;
        }
        // Comes before the release, because the explosion takes its centre from the suitcase's
        // transform.
        if (info.IsBlowEnabled)
            Blow(info);
        Throwable.Release();
    }

    private void Blow(ISuitcaseInfo info)
    {
        // Without an effect from the pool, the sound and the damage still follow.
        if (_effects.RetrieveElement<EffectPoolableElement>(info.BlowEffectId) is { } effect)
            effect.Transform.Position = Transform.Position;
        GlobalAudioPlayer.PlaySFXAtPosition(BlowSoundKey, Transform.Position);
        // Distinct keeps a unit that is found more than once from being hit more than once.
        foreach (var victim in UnitUtils.GetTargetsOnGround(Transform.Position, info.BlowRange, null, UnitTeam.Neutral).Distinct())
        {
            var hit = new DamageObject(BlowHit);
            // The configured damage replaces whatever BlowHit contains, so only the other values
            // of BlowHit matter.
            hit.Data.Damage = info.BlowDamage;
            victim.CombatManager.TakeHit(hit);
        }
    }
}
