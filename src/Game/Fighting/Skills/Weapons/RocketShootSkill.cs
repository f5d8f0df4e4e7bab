namespace Korrin.Units.CoreUnit.Skills;

public sealed class RocketShootSkillModel : ActiveSkillModel
{
    /// The shots, each with its animation.
    public required ComboModel Combo { get; init; }

    /// The share of the last animation after which the skill is over.
    public float AnimationDurationScale { get; init; } = 1;
    public IReadOnlyList<ProjectileSpawnConfig> SpawnConfigs { get; init; } = [];
    public bool HasSplash { get; init; }

    /// Metres. It also counts once a splash is learnt.
    public float SplashRadius { get; init; }

    public override float AttackImpact => Combo.TotalDamage;

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RocketShootSkill>(unit, this);

    /// The bones from which a rocket starts at an animation event.
    public sealed record ProjectileSpawnConfig
    {
        public string EventName { get; init; } = AnimatorEventsConfig.SHOOT;
        public IReadOnlyList<HumanBone> SpawnBones { get; init; } = [];
        public required ProjectileConfig ProjectileConfig { get; init; }
    }
}

/// Fires rockets, one for each press.
public sealed class RocketShootSkill(IUnit unit, RocketShootSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<RocketShootSkillModel>(unit, model, configs)
{
    private int _currentAttackIndex;
    private int _requestedShots;

    private bool CanShoot => _requestedShots >= _currentAttackIndex && _currentAttackIndex < Data.Combo.Attacks.Count;

    /// A click counts when the button goes down: it may be let go only after the last shot has ended the skill.
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState != ButtonState.Press)
            return false;
        _requestedShots++;
        return true;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        _currentAttackIndex = 0;
        _requestedShots = 0;
        TryInitTarget(FirstTarget);
        TurnTo(FirstTarget);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        for (; CanShoot; _currentAttackIndex++)
        {
            var isLast = _currentAttackIndex == Data.Combo.Attacks.Count - 1;
            yield return Wait.Seconds(
                Unit.Animator.SetTrigger(Data.Combo.Attacks[_currentAttackIndex].AttackTrigger) * (isLast ? Data.AnimationDurationScale : 1)
            );
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        var target = FoundTargets.FirstOrDefault(unit => unit.IsExist);
        foreach (var spawn in Data.SpawnConfigs)
        {
            if (spawn.EventName != eventName || _currentAttackIndex >= Data.Combo.Attacks.Count)
                continue;
            foreach (var bone in spawn.SpawnBones)
                Shoot(spawn.ProjectileConfig, Unit.Animator.Bones.GetBone(bone).Position, target);
        }
    }

    private void Shoot(ProjectileConfig config, Vector3 from, IUnit? target)
    {
        var learnt = StatsStorage.GetStat(StatsUtility.ROCKET_SHOOT_SPLASH_RADIUS);
        var splash = Data.HasSplash || learnt > 0 ? Data.SplashRadius + learnt : 0;
        config.Shoot(
            Unit,
            ConstructDamage(Data.Combo.Attacks[_currentAttackIndex]),
            config.MoveTo(target),
            from,
            Unit.DirectionTo(target, from),
            splash
        );
    }
}
