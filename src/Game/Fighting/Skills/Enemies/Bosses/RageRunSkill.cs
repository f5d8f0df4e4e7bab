namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class RageRunSkillModel : ActiveSkillModel
{
    public required AnimatorTriggerInfo BeginAnimation { get; init; }

    /// The factor for the speed of the animation before the run.
    public float PreparationAnimationSpeed { get; init; } = 1;

    public required AnimatorTriggerInfo RunAnimation { get; init; }

    /// The animation after a run. It gives him the time to turn round.
    public required AnimatorTriggerInfo TurnAnimation { get; init; }
    public float RunningDistance { get; init; } = 10;
    public float RunningDuration { get; init; } = 0.5f;
    public int Runs { get; init; } = 1;

    /// The hit of his body during the run, and of the animations. Its collider is the box in which he hits.
    public DamageObject LongAttack { get; init; } = new();

    /// Seconds until the same unit is hit again.
    public float MaxTimeSinceLastHit { get; init; } = 0.3f;
    public EffectPreset? Wave { get; init; }

    /// The marker on the ground during his preparation. It shows how far he will run.
    public EffectId? Zone { get; init; }

    /// His threat grows from the first distance to the second.
    public Vector2 MinMaxThreatDistance { get; init; } = new(30, 0);

    public override float AttackImpact => LongAttack.Data.Damage * Runs;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<RageRunFromTokenSkill>(unit, this);
}

/// Prepares, then runs straight ahead and hits everybody on the way, his allies too. Walls end the run.
public sealed class RageRunFromTokenSkill(
    IUnit unit,
    RageRunSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<RageRunSkillModel>(unit, model, configs, playerProvider)
{
    private readonly DangerMark _zone = new(effects);
    private EffectPoolableElement? _wave;
    private AbstractLongAttack? _body;

    public override void BrainTargetChanged()
    {
        Unit.Animator.InterruptToIdle();
        Interrupt();
    }

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        for (var run = 0; run < Data.Runs && Target is { IsExist: true } target; run++)
        {
            TurnTo(target);
            _zone.Show(
                Data.Zone,
                UnitBody.Position,
                new Vector3(Data.LongAttack.Collider.GetSize(1).X, 1, Data.RunningDistance),
                Unit.Animator.Driver.GetDuration(Data.BeginAnimation) / Data.PreparationAnimationSpeed,
                UnitBody.Transform.Rotation
            );
            Unit.Animator.Driver.Speed = Data.PreparationAnimationSpeed;
            yield return Wait.For(
                Unit.StartThreatAnimation(Data.BeginAnimation, null, triggerDurationModifier: 1 / Data.PreparationAnimationSpeed)
            );
            Unit.Animator.Driver.Speed = 1;
            _zone.Hide();
            Unit.Animator.SetTrigger(Data.RunAnimation);
            _wave = Unit.Animator.Effects.CreateAndPlayEffect(Data.Wave);
            _body ??= UnitBody.Transform.Find<AbstractLongAttack>(In.AllChildren);
            _body?.StartCheckHit(ConstructHit(), Unit.GetTargetTeams(InteractionMode.All), Data.MaxTimeSinceLastHit);
            yield return Wait.For(Run());
            EndRun();
        }
        // A boss who has become invulnerable is about to start another attack, so he does not turn round first.
        if (!Unit.HasAttribute(UnitAttributesUtility.Invulnerable))
            yield return Wait.For(StartTrigger(Data.TurnAnimation));
    }

    protected override void FinalizeSkill()
    {
        EndRun();
        _zone.Hide();
        Unit.Animator.Driver.Speed = 1;
        base.FinalizeSkill();
    }

    private Routine Run()
    {
        var way = UnitBody.Forward.Flat.Normalized;
        var map = NavMeshUtility.HumanoidMap;
        var speed = Data.RunningDistance / Data.RunningDuration;
        for (var time = 0f; time < Data.RunningDuration; time += Clock.Delta)
        {
            if (map.Cast(UnitBody.Position, UnitBody.Position + way * UnitBody.Radius, Areas.All, out _))
                yield break;
            UnitBody.Move(way * (speed * Clock.Delta));
            if (Target is { } target)
                Unit.SetDistanceThreat(Unit.DistanceBetweenCenters(target), Data.MinMaxThreatDistance);
            yield return Wait.Frame;
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Unit.CombatManager.TrySendDamage(ConstructHit());
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT_END)
            _body?.StopCheckHit();
    }

    private DamageObject ConstructHit()
    {
        var damage = ConstructDamage(Data.LongAttack);
        damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        return damage;
    }

    private void EndRun()
    {
        _body?.StopCheckHit();
        _wave?.ReturnElement();
        _wave = null;
        Unit.State.ResetThreat();
    }
}
