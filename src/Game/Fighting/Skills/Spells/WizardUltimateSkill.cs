using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class WizardUltimateSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo SkillAnimationTrigger { get; init; } = new();

    /// The hero's animation during all strikes.
    public AnimatorTriggerInfo? StrikingAnimationTrigger { get; init; }

    /// The hit of one strike when all strikes go to a single target.
    public DamageObject Damage { get; init; } = new();

    /// The damage that each further target takes in all, as a share of what the first target takes. The number of strikes does not change
    /// it.
    public float OthersShare { get; init; } = 1;
    public string AnimatorEventTriggerName { get; init; } = AnimatorEventsConfig.SHOOT;

    /// The number of strikes, and the greatest number of targets.
    public int MaxTargets { get; init; } = 1;

    /// The marker on the next target, and the seconds before the strike at which it appears.
    public EffectId? PreHitEffectId { get; init; }
    public float PreHitEffectDelay { get; init; }
    public EffectId? ImpactEffectId { get; init; }

    /// Seconds that a strike takes to come down.
    public float ImpactDelay { get; init; }

    /// Seconds between two strikes: least and greatest.
    public Vector2 TargetDamageDelaySeconds { get; init; } = new(0.5f, 1);

    /// The colour grading of the picture meanwhile.
    public RenderGrade? PostProcessingVolume { get; init; }
    public float VolumeTransitionDuration { get; init; }
    public SceneObject? Cloud { get; init; }
    public float CloudAppearDuration { get; init; }

    /// The share of the cloud that is there, over the share of that time.
    public Curve CloudAppearProgressCurve { get; init; } = Curve.Line(0, 0, 1, 1);

    /// Metres above the targets.
    public float CloudSpawnHeight { get; init; }
    public ShakeCameraSettings? CameraShakeEffect { get; init; }

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WizardUltimateSkill>(unit, this);
}

/// Darkens the sky and strikes one target after the other from above. Without targets it strikes the street.
public sealed class WizardUltimateSkill(
    IUnit unit,
    WizardUltimateSkillModel model,
    IConfigProviderService configs,
    IInteractiveTargetProvider interactiveTargetProvider,
    EffectsPoolsManger effects
) : AbstractActiveSkill<WizardUltimateSkillModel>(unit, model, configs)
{
    /// The strikes without targets: metres to the side, and shares of the reach ahead.
    private static readonly Vector2[] GroundStrikePattern =
    [
        new(-1.5f, 0.45f),
        new(0.75f, 0.7f),
        new(0, 0.58f),
        new(1.5f, 0.48f),
        new(-0.8f, 0.78f),
    ];
    private static readonly UnitAttribute[] Casting = [ForceStopMovement, DisableSkills];

    /// Metres: the least reach ahead, and the height above a target where the search for the ground starts, and its length.
    private const float ShortestReach = 4;
    private const float SkyAbove = 15;
    private const float GroundBelow = 40;

    private readonly CoroutineContainer _strikes = new();
    private readonly CoroutineContainer _sky = new();
    private readonly CoroutineContainer _clouding = new();
    private List<IUnit> _strikeTargets = [];
    private RenderVolume? _volume;
    private Transform? _cloud;
    private int _lightningStrikeIndex;

    /// The reach of the strikes: the distance of the search for enemies.
    private float Reach =>
        MathF.Max(
            ShortestReach,
            (Data.SearchConfig?.AngleScanVolumePreset?.VolumeConfig ?? Data.SearchConfig?.AngleScanVolumeConfig)?.AvailableDistance.Y ?? 0
        );

    /// The living targets are struck in turn.
    private IUnit? NextTarget =>
        _strikeTargets.FindAll(IsAlive) is { Count: > 0 } alive ? alive[_lightningStrikeIndex % alive.Count] : null;

    /// The factor for the damage of the next strike. All strikes on one target add up to that target's share.
    private float StrikeShare
    {
        get
        {
            var place = _lightningStrikeIndex % _strikeTargets.Count;
            var strikes = (Data.MaxTargets - place + _strikeTargets.Count - 1) / _strikeTargets.Count;
            return (place == 0 ? 1 : Data.OthersShare) * Data.MaxTargets / strikes;
        }
    }

    protected override void OnUse(ButtonState buttonState)
    {
        _lightningStrikeIndex = 0;
        var looked = interactiveTargetProvider.HasTarget ? interactiveTargetProvider.CurrentTarget.Target.UnitTarget : null;
        if (looked is not { Team: UnitTeam.Enemy }) // but the player's own pet, for example
            looked = null;
        _strikeTargets = [.. FoundTargets.Prepend(looked!).Where(IsAlive).Distinct().Take(Data.MaxTargets)];
        TryInitTarget(NextTarget);
        RegisterAnimatorEvents();
        DarkenSky();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        TurnTo(NextTarget);
        Unit.State.Attributes.TryApply(Casting);
        yield return Wait.For(StartTrigger(Data.SkillAnimationTrigger));
        if (_strikes.IsPlaying && Data.StrikingAnimationTrigger is { } striking)
            Unit.Animator.SetTrigger(striking);
        while (_strikes.IsPlaying)
            yield return Wait.Frame;
        if (Data.StrikingAnimationTrigger is not null)
            Unit.Animator.InterruptToIdle();
        yield return Wait.For(CoroutineExtention.StartLerp(Data.CloudAppearDuration, share => ShowCloud(1 - share)));
        yield return Wait.For(CoroutineExtention.StartLerp(Data.VolumeTransitionDuration, share => _volume?.Weight = 1 - share));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != Data.AnimatorEventTriggerName || _strikes.IsPlaying)
            return;
        Unit.State.Attributes.TryRemove(Casting);
        Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
        _strikes.Start(StrikeAll());
    }

    protected override void OnInterrupt()
    {
        var struck = _strikeTargets;
        base.OnInterrupt();
        foreach (var target in struck)
            if (target.IsExist)
                target.CombatManager.ReactionManager?.InterruptAll();
    }

    protected override void FinalizeSkill()
    {
        _strikes.Stop();
        _sky.Stop();
        _clouding.Stop();
        _volume?.SceneObject.Destroy();
        if (_cloud.IsAlive)
            _cloud.SceneObject.Destroy();
        _volume = null;
        _cloud = null;
        _strikeTargets = [];
        Unit.State.Attributes.TryRemove(Casting);
        if (Unit.IsExist)
            Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_CAMERA);
        base.FinalizeSkill();
    }

    private static bool IsAlive(IUnit? unit) => unit is { IsExist: true, Health.Normalize: > 0 };

    private Routine StrikeAll()
    {
        _strikeTargets.RemoveAll(target => !IsAlive(target));
        for (var i = 0; i < Data.MaxTargets; i++)
        {
            if (i > 0)
            {
                var pause = RandomServiceProvider.GetDefault().Range(Data.TargetDamageDelaySeconds.X, Data.TargetDamageDelaySeconds.Y);
                yield return Wait.Seconds(MathF.Max(0, pause - Data.PreHitEffectDelay));
                if (Data.PreHitEffectId is { } warning)
                    NextTarget?.Animator.Effects.ShowHitEffect(warning);
                yield return Wait.Seconds(MathF.Min(pause, Data.PreHitEffectDelay));
            }
            var target = NextTarget;
            ShowEffect(Data.ImpactEffectId, target is null ? GetGroundPoint() : FindGround(target.Body.ColliderCenter));
            if (Data.ImpactDelay > 0)
                yield return Wait.Seconds(Data.ImpactDelay);
            if (target is not null)
                Hit(target, ConstructShare(Data.Damage, StrikeShare));
            else
                StrikeGround();
            _lightningStrikeIndex++;
        }
    }

    private void StrikeGround()
    {
        if (!Data.Damage.Effects.ShowFX)
            return;
        ShowEffect(Data.Damage.GetHitEffect(), GetGroundPoint());
        GlobalAudioPlayer.PlaySFXAtPosition(Data.Damage.Effects.Sound, GetGroundPoint());
        Unit.Animator.Camera.CamShake(Data.CameraShakeEffect);
    }

    private Vector3 GetGroundPoint()
    {
        var spot = GroundStrikePattern[_lightningStrikeIndex % GroundStrikePattern.Length];
        return FindGround(UnitBody.Position + Quaternion.Look(UnitBody.Forward.Flat) * new Vector3(spot.X, 0, spot.Y * Reach));
    }

    private Vector3 FindGround(Vector3 below) =>
        Physics.Cast(new(below + Vector3.Up * SkyAbove, Vector3.Down), GroundBelow, Unit.Movement.Settings.NotFlyableLayer, out var ground)
            ? ground.Point
            : below;

    private void ShowEffect(EffectId? kind, Vector3 at)
    {
        if (!string.IsNullOrEmpty(kind))
            effects.RetrieveElement<EffectPoolableElement, Vector3>(kind, at, static (effect, at) => effect.Transform.Position = at);
    }

    private void DarkenSky()
    {
        if (Data.PostProcessingVolume is { } grade)
            _volume = new SceneObject("Storm").Add(
                new RenderVolume
                {
                    Grade = grade,
                    Weight = 0,
                    Priority = 10,
                }
            );
        if (Data.Cloud is { } cloud)
        {
            var alive = _strikeTargets.FindAll(IsAlive);
            var center =
                alive.Count == 0
                    ? GetGroundPoint()
                    : alive.Aggregate(Vector3.Zero, (sum, target) => sum + target.Body.Position) / alive.Count;
            _cloud = cloud.Copy(new Place(center + Vector3.Up * Data.CloudSpawnHeight, Quaternion.Identity)).Transform;
            _cloud.SceneObject.IsActive = true;
        }
        _sky.Start(CoroutineExtention.StartLerp(Data.VolumeTransitionDuration, share => _volume?.Weight = share));
        _clouding.Start(
            CoroutineExtention.StartLerp(Data.CloudAppearDuration, share => ShowCloud(Data.CloudAppearProgressCurve.At(share)))
        );
    }

    private void ShowCloud(float share)
    {
        if (_cloud.IsAlive)
            _cloud.LocalScale = Vector3.One * MathF.Max(0.01f, share);
    }
}
