namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public abstract class VeziThrowSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo EquipAnimation { get; init; } = new();
    public AnimatorTriggerInfo ThrowAnimation { get; init; } = new();

    /// The dash to what is out of his reach; null: he takes only what he can reach.
    public DashConfig? DashConfig { get; init; }
    public float DashMaxDistance { get; init; } = 8;

    /// The least and greatest distance of what he takes without a dash.
    public abstract Vector2 Reach { get; }
    public Vector2 GrabDistance => DashConfig is null ? Reach : Reach with { Y = DashMaxDistance };

    /// The damage to the target.
    public DamageObject SentDamage { get; init; } = new();

    /// The damage to all other units around.
    public DamageObject SplashDamage { get; init; } = new();
    public float SplashRadius { get; init; } = 2.5f;

    public override SkillManner Manner => SkillManner.Ranged;
}

/// Picks something up and throws it at somebody.
public abstract class VeziThrowSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : VeziThrowSkillModel
{
    /// Metres above the hands where the object is held.
    private const float AboveHands = 0.25f;
    private const float FlightSeconds = 0.1f;
    private static readonly PoolableElementId TrailId = new("throwTrail");

    private readonly CoroutineContainer _carrying = new();
    private readonly TransfixedUnit _aimedAt = new();
    private ProgressivePoolObject? _trail;

    /// The target of the throw.
    protected IUnit? Target { get; set; }

    /// The object in his hands.
    protected abstract Transform? Thing { get; }

    /// The object that he must reach first.
    protected abstract Transform? ThingToFetch { get; }

    /// Metres above the object's origin where he holds it.
    protected virtual float GripHeight => 0;

    protected override void OnUse(ButtonState buttonState)
    {
        _aimedAt.Take(Target);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (ThingToFetch is { } far && Data.DashConfig is { } dash && Vector3.Distance(far.Position, UnitBody.Position) > Data.Reach.Y)
            yield return Wait.For(StateMachine.Enter<DashToTransformState, DashConfig, Transform>(dash, far).Play());
        if (ThingToFetch is { IsAlive: true } near)
            Unit.Movement.LookAtTarget(near.Position, ignoreState: true);
        yield return Wait.For(StartTrigger(Data.EquipAnimation));
        if (!_carrying.IsPlaying) // nothing was picked up, or the object is gone
            yield break;

        TurnTo(Target);
        var seconds = Unit.Animator.SetTrigger(Data.ThrowAnimation);
        yield return new WaitForAnimatorEvent(Unit.Animator, AnimatorEventsConfig.THROW, seconds);
        _carrying.Stop();
        yield return Wait.For(Fly());
        _aimedAt.LetGo();
        Land();
        if (Target is { IsExist: true } target)
        {
            Splash(target.Body.Position);
            Hit(target, Data.SentDamage);
        }
        EndFlight();
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.PICKUP)
            return;
        PickUp();
        _carrying.Start(Carry());
    }

    protected abstract void PickUp();

    /// Called when the object has landed.
    protected abstract void Land();

    protected virtual bool IsSplashed(IUnit unit) => unit != Target;

    protected void Splash(Vector3 place)
    {
        var others = UnitSearcher.GetTargetsInRadius(place, Data.SplashRadius).FindAll(IsSplashed);
        if (others.Count > 0)
            Unit.CombatManager.SendDamage(ConstructDamage(Data.SplashDamage), others);
    }

    protected override void FinalizeSkill()
    {
        _carrying.Stop();
        _aimedAt.LetGo();
        EndFlight();
        Target = null;
        base.FinalizeSkill();
    }

    private Routine Carry()
    {
        while (Thing is { IsAlive: true } thing)
        {
            var left = Unit.Animator.Bones.GetBone(HumanBone.LeftHand);
            var right = Unit.Animator.Bones.GetBone(HumanBone.RightHand);
            thing.Position = (left.Position + right.Position) / 2 + Vector3.Up * (AboveHands - GripHeight);
            yield return Wait.Frame;
        }
    }

    private Routine Fly()
    {
        if (Thing is not { IsAlive: true } thing || Target is not { IsExist: true } target)
            yield break;
        _trail = PoolsManager.Instance?.RetrieveElement<ProgressivePoolObject>(TrailId);
        _trail?.Transform.AttachTo(thing, Place.At(Vector3.Up * GripHeight));
        var start = thing.Position;
        for (var time = 0f; time < FlightSeconds && thing.IsAlive && target.IsExist; time += Clock.Delta)
        {
            thing.Position = Vector3.Blend(start, FindLanding(target), time / FlightSeconds);
            yield return Wait.Frame;
        }
    }

    /// The target's chest, but not below its feet: a unit that is thrown at one lying on the ground would sink into the ground.
    private Vector3 FindLanding(IUnit target)
    {
        var place = target.Animator.Bones.GetBone(HumanBone.Chest).Position - Vector3.Up * GripHeight;
        return place with { Y = MathF.Max(place.Y, target.Body.Position.Y) };
    }

    private void EndFlight()
    {
        _trail?.ReturnElement();
        _trail = null;
    }
}
