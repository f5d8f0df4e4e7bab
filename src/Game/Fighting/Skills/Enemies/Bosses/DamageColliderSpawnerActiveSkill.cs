using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class DamageColliderSpawnerActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo TakeDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo TakingDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo StandUpAnimationTriggerInfo { get; init; }

    /// How much harm ends it early.
    public int HealthChanged { get; init; } = 1250;

    /// Seconds.
    public float Duration { get; init; } = 14;

    /// Whoever has no more health than this left does not get up again.
    public int LastHealth { get; init; }

    /// What shows that he can be hurt.
    public EffectPreset? OpenEffect { get; init; }

    /// What shows that he can't be hurt.
    public PassiveSkillModel? ClosedLook { get; init; }

    /// An open flame flares up now and then, for whoever forgets it.
    public DamageObject? Flare { get; init; }

    /// Seconds between two flares, and from the warning to the flame.
    public float FlareInterval { get; init; } = 3.5f;
    public float FlareWarning { get; init; } = 0.9f;
    public EffectId? FlareMark { get; init; } = DangerMark.Usual;
    public EffectId? FlareEffect { get; init; }
    public HumanBone CameraFollowBone { get; init; } = HumanBone.Chest;

    /// Metres around him where blows find him then. 0: his body alone.
    public float Radius { get; init; }

    /// The middle of that space, from his feet.
    public Vector3 SpherePosition { get; init; }

    /// Where the middle is at first, if it moves, and the seconds until it has come down.
    public bool IsMovedFromStartPosition { get; init; }
    public Vector3 StartPosition { get; init; }
    public float MoveDuration { get; init; }

    /// How small the space is at first, if it grows, and the seconds until it is whole.
    public bool IsScaledFromStartRadius { get; init; }
    public float StartRadius { get; init; }
    public float ScaleDuration { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<DamageColliderSpawnerActiveSkill>(unit, this);
}

/// Kneels, and can be hurt until he stands up again. At all other times nothing touches him.
public sealed class DamageColliderSpawnerActiveSkill(
    IUnit unit,
    DamageColliderSpawnerActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<DamageColliderSpawnerActiveSkillModel>(unit, model, configs, playerProvider)
{
    private readonly BossView _view = new(unit, cameraLockService, model.CameraFollowBone);
    private readonly DangerMark _mark = new(effects);
    private readonly CoroutineContainer _flaring = new();
    private EffectPoolableElement? _open;
    private Collider? _sphere;

    protected override Routine SkillSequence()
    {
        _view.LookAtBoss();
        yield return Wait.For(StartTrigger(Data.TakeDamageTriggerInfo));
        Unit.Animator.SetTrigger(Data.TakingDamageTriggerInfo);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.Invulnerable);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.WeakSpotOpen);
        _open = Unit.Animator.Effects.CreateAndPlayEffect(Data.OpenEffect);
        if (Data.ClosedLook is { } closed)
            Unit.CombatManager.PassiveSkills?.Remove(closed);
        if (Data.Radius > 0)
            OpenWeakSpot();
        if (Data.Flare is { } flare)
            _flaring.Start(FlareUp(flare));
        var enough = Unit.State.Health.CurrentValue - Data.HealthChanged;
        yield return Wait.Until(() => Unit.State.Health.CurrentValue <= enough, Data.Duration);
        yield return Wait.Until(() => Unit.State.Health.CurrentValue <= enough || !IsBeingFinished());
        yield return Wait.Until(() => Unit.State.Health.CurrentValue is var left && (left > Data.LastHealth || left <= 0));
        Close();
        _view.LetGo();
        yield return Wait.For(StartTrigger(Data.StandUpAnimationTriggerInfo));
    }

    protected override void FinalizeSkill()
    {
        Close();
        _view.LetGo();
        base.FinalizeSkill();
    }

    /// He does not get up before a big finish that has begun, unless it has hurt him enough.
    private bool IsBeingFinished() => Player is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.Finishing);

    /// Only blows meet it: nobody bumps into a flame.
    private void OpenWeakSpot()
    {
        var sphere = new SceneObject("WeakSpot", UnitBody.Transform) { Layer = UnitUtils.WeakSpotLayer }.Add(new Collider());
        _sphere = sphere;
        sphere.Center = Data.IsMovedFromStartPosition ? Data.StartPosition : Data.SpherePosition;
        sphere.Shape = Shape.Sphere(Data.IsScaledFromStartRadius ? Data.StartRadius : Data.Radius);
        Tween.Value(() => sphere.Center, Data.SpherePosition, Data.MoveDuration, center => sphere.Center = center).TiedTo(sphere);
        Tween
            .Value(() => sphere.Shape.Radius, Data.Radius, Data.ScaleDuration, radius => sphere.Shape = Shape.Sphere(radius))
            .TiedTo(sphere);
    }

    private Routine FlareUp(DamageObject flare)
    {
        while (true)
        {
            yield return Wait.Seconds(Data.FlareInterval - Data.FlareWarning);
            var place = Ground.Below(UnitBody.Position);
            _mark.Show(Data.FlareMark, place, flare.Collider.Size, Data.FlareWarning);
            yield return Wait.For(CoroutineExtention.StartLerp(Data.FlareWarning, share => Unit.SetAttackThreatProgress(share)));
            _mark.Hide();
            Unit.State.ResetThreat();
            effects.ShowAt(Data.FlareEffect, place);
            Unit.CombatManager.TrySendDamage(ConstructMarkedDamage(flare));
        }
    }

    private void Close()
    {
        _flaring.Stop();
        Unit.State.ResetThreat(); // a flare that he was beaten in never comes
        _mark.Hide();
        _open?.ReturnElement();
        _open = null;
        _sphere?.SceneObject.Destroy();
        _sphere = null;
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.WeakSpotOpen);
        if (Unit is not { IsExist: true, State.Health.CurrentValue: > 0 })
            return;
        Unit.State.Attributes.TryApply(UnitAttributesUtility.Invulnerable);
        if (Data.ClosedLook is { } closed)
            Unit.CombatManager.PassiveSkills?.Add(closed);
    }
}
