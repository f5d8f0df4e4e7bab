using Korrin.Missions;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class DamageColliderSpawnerActiveSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo TakeDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo TakingDamageTriggerInfo { get; init; }
    public required AnimatorTriggerInfo StandUpAnimationTriggerInfo { get; init; }

    /// The damage that ends the skill early.
    public int HealthChanged { get; init; }

    /// Seconds.
    public float Duration { get; init; } = 20;

    /// Shown while he can be damaged.
    public EffectPreset? OpenEffect { get; init; }

    /// Active while he cannot be damaged.
    public PassiveSkillModel? ClosedLook { get; init; }
    public HumanBone CameraFollowBone { get; init; } = HumanBone.Chest;

    /// Radius in metres of the weak spot around him. 0: only his body can be hit.
    public float Radius { get; init; }

    /// The centre of the weak spot, relative to his feet.
    public Vector3 SpherePosition { get; init; }

    /// The first centre of the weak spot, if it moves, and the seconds until it has reached SpherePosition.
    public bool IsMovedFromStartPosition { get; init; }
    public Vector3 StartPosition { get; init; }
    public float MoveDuration { get; init; }

    /// The first radius of the weak spot, if it grows, and the seconds until it has its full radius.
    public bool IsScaledFromStartRadius { get; init; }
    public float StartRadius { get; init; }
    public float ScaleDuration { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        container.Make<DamageColliderSpawnerActiveSkill>(unit, this);
}

/// The boss kneels and can be damaged until he stands up again. At all other times he is invulnerable.
public sealed class DamageColliderSpawnerActiveSkill(
    IUnit unit,
    DamageColliderSpawnerActiveSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    ICameraLockService cameraLockService
) : TargetFromTokenSkill<DamageColliderSpawnerActiveSkillModel>(unit, model, configs, playerProvider)
{
    private readonly BossView _view = new(unit, cameraLockService, model.CameraFollowBone);
    private EffectPoolableElement? _open;
    private Collider? _sphere;

    protected override Routine SkillSequence()
    {
        Unit.State.ResetThreat();
        _view.LookAtBoss();
        yield return Wait.For(StartTrigger(Data.TakeDamageTriggerInfo));
        Unit.Animator.SetTrigger(Data.TakingDamageTriggerInfo);
        Unit.State.Attributes.Strip([UnitAttributesUtility.Invulnerable]);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.WeakSpotOpen);
        _open = Unit.Animator.Effects.CreateAndPlayEffect(Data.OpenEffect);
        if (Data.ClosedLook is { } closed)
            Unit.CombatManager.PassiveSkills?.Remove(closed);
        if (Data.Radius > 0)
            OpenWeakSpot();
        var enough = Unit.State.Health.CurrentValue - Data.HealthChanged;
        yield return Wait.Until(() => Unit.State.Health.CurrentValue <= enough, Data.Duration);
        yield return Wait.Until(() => Unit.State.Health.CurrentValue <= enough || !IsBeingFinished());
        Close();
        yield return Wait.For(StartTrigger(Data.StandUpAnimationTriggerInfo));
    }

    protected override void FinalizeSkill()
    {
        Close();
        _view.LetGo();
        base.FinalizeSkill();
    }

    /// While the player's finishing move runs, the boss stays down, unless he has already taken enough damage.
    private bool IsBeingFinished() => Player is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.Finishing);

    /// The weak spot is only hit by attacks. Nobody collides with it.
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

    private void Close()
    {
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
