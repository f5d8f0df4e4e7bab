using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class AttiraSkillModel : SpellSkillModel
{
    public string AnimatorEventTriggerName { get; init; } = AnimatorEventsConfig.SHOOT;

    /// The condition for units that can be lifted.
    public required IUnitCondition LiftCondition { get; init; }
    public AnimatorTriggerInfo LiftedAnimation { get; init; } = new();

    /// The share of the way over the share of the time, while the target is pulled closer.
    public Curve PullCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float PullDuration { get; init; } = 0.5f;

    /// The position of the lifted target relative to the hero: X metres up, Y metres ahead.
    public Vector2 HangOffset { get; init; } = new(0.7f, 1.8f);

    /// The spring on which a lifted object hangs.
    public float SpringForce { get; init; } = 100;
    public float SpringDamper { get; init; } = 10;

    /// The damage to a unit when it is released.
    public DamageObject Damage { get; init; } = new();

    // The line from the wand.
    public required Material SpringMaterial { get; init; }
    public Gradient? SpringColors { get; init; }
    public int PointsCount { get; init; } = 5;
    public Curve HeightCurve { get; init; } = Curve.Constant(0);
    public float WidthMultiplier { get; init; } = 1;

    /// The effects on the lifted target: once at the start, and as long as it hangs.
    public EffectId? StartEffectId { get; init; }
    public EffectId? LoopEffectId { get; init; }

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<AttiraSkill>(unit, this);
}

/// Pulls a unit or an object to the wand and holds it there: after a tap until the next press, otherwise until the button is released.
public sealed class AttiraSkill(
    IUnit unit,
    AttiraSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects,
    IInteractiveTargetProvider targets,
    IPhysicsSettingsService physicsSettings
) : AbstractSpellSkill<AttiraSkillModel>(unit, model, configs, effects, targets)
{
    private static readonly Interval Slack = new(0, 0.2f);
    private static readonly Layers Walls = Layers.Of("stage", "Environment");

    /// Metres between what is held and a wall.
    private const float WallGap = 0.5f;

    private readonly CoroutineContainer _pull = new();
    private readonly HeldUnit _heldUnit = new();

    /// The transform that the wand holds: the unit itself, or the end of the spring on which an object hangs.
    private Transform? _held;
    private SpringJoint? _spring;
    private SpellLine? _line;
    private EffectPoolableElement? _loopedEffect;
    private bool _wasHoldingButton;
    private bool _isPressedAnew;

    /// The target that the player looks at; without one, the first suitable unit that the search has found.
    protected override InteractiveTarget? CurrentTarget =>
        base.CurrentTarget is { } looked && CanUseOnTarget(looked)
            ? looked
            : FoundTargets.FirstOrDefault(IsLight)?.Body.Transform.Find<InteractiveTarget>();

    public override bool TryContinue(ButtonState btnState)
    {
        _isPressedAnew |= btnState == ButtonState.Press && _held is not null;
        return base.TryContinue(btnState);
    }

    protected override bool CanUseOnTarget(InteractiveTarget target) =>
        target.UnitTarget is { } victim ? IsLight(victim) : target.IsMovable || target.Find<ITriggerableWorldObject>() is not null;

    protected override Routine SkillSequenceInternal()
    {
        while (_pull.IsPlaying && !IsLetGo())
            yield return Wait.Frame;
        var victim = _held is null ? null : SelectedInteractiveTarget?.UnitTarget;
        LetGo();
        Hit(victim, Data.Damage);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (
            eventName != Data.AnimatorEventTriggerName
            || _held is not null
            || SelectedInteractiveTarget is not { IsAlive: true } target
            || !CanUseOnTarget(target)
        )
            return;
        if (target.TryDestroyBySkill(Data))
            return;
        if (target.Find<ITriggerableWorldObject>() is { } thing)
            thing.TriggerBySkill(this);
        else if (target.UnitTarget is { } victim)
            TakeHold(victim);
        else if (target.Find<RigidBody>() is { } body)
            TakeHold(body);
        if (_held is null)
            return;
        physicsSettings.RequestHighPrecision(GetType());
        _line = new(Data.SpringMaterial, Data.WidthMultiplier, Data.SpringColors, Math.Max(2, Data.PointsCount), Data.HeightCurve);
        _pull.Start(Pull(target, _held));
    }

    protected override void FinalizeSkill()
    {
        LetGo();
        base.FinalizeSkill();
    }

    private void TakeHold(IUnit victim)
    {
        _heldUnit.Daze(victim, Data.LiftedAnimation);
        EffectsPoolsManger.Attach(Data.StartEffectId, victim);
        _loopedEffect = EffectsPoolsManger.Attach(Data.LoopEffectId, victim);
        _held = victim.Body.Transform;
    }

    private void TakeHold(RigidBody body)
    {
        body.SetTaken(true);
        body.IsKinematic = false;
        body.HasGravity = true;
        var grip = new SceneObject("Attira Spring Helper");
        grip.Transform.Position = body.Transform.Position;
        grip.Add(new RigidBody { IsKinematic = true });
        // The spring is attached to the object's centre of mass. Otherwise the object would turn over.
        var middle = body.CenterOfMass ?? body.Find<Collider>()?.Center ?? Vector3.Zero;
        _spring = grip.Add(
            new SpringJoint
            {
                Spring = Data.SpringForce,
                Damper = Data.SpringDamper,
                Slack = Slack,
                To = body,
                Anchor = middle,
                OtherAnchor = middle,
            }
        );
        EffectsPoolsManger.Attach(Data.StartEffectId, body.Transform, middle);
        _loopedEffect = EffectsPoolsManger.Attach(Data.LoopEffectId, body.Transform, middle);
        _held = grip.Transform;
    }

    /// Pulls the target to the wand and keeps it there when the hero moves.
    private Routine Pull(InteractiveTarget target, Transform held)
    {
        var start = held.Position;
        for (var time = 0f; IsThere(target); time += Clock.Delta)
        {
            held.Position = Vector3.Blend(start, FindHangPlace(), Data.PullCurve.At((time / Data.PullDuration).Clamped01));
            _line?.Draw(WandTip.Position, target.UnitTarget?.Body.ColliderCenter ?? target.Transform.ToWorld(_spring!.Anchor));
            // A spell that no button has cast ends by itself: no button can end it.
            if (time >= Data.PullDuration && ButtonState == ButtonState.None)
                yield break;
            yield return Wait.Frame;
        }
    }

    /// Ahead of the hero, but before a wall.
    private Vector3 FindHangPlace()
    {
        var ahead = Data.HangOffset.Y;
        if (Physics.Cast(new(UnitBody.ColliderCenter, UnitBody.Forward), ahead + WallGap, Walls, out var wall))
            ahead = MathF.Max(0, wall.Distance - WallGap);
        return UnitBody.Position + UnitBody.Forward * ahead + Vector3.Up * Data.HangOffset.X;
    }

    private bool IsLetGo()
    {
        _wasHoldingButton |= ButtonState == ButtonState.Hold;
        return _wasHoldingButton ? ButtonState != ButtonState.Hold : _isPressedAnew;
    }

    private void LetGo()
    {
        _pull.Stop();
        _wasHoldingButton = false;
        _isPressedAnew = false;
        if (_held is null)
            return;
        _held = null;
        _heldUnit.Drop();
        _loopedEffect?.StopLoop();
        _loopedEffect = null;
        if (_spring.IsAlive)
        {
            _spring.SceneObject.Destroy();
            if (_spring.To is { IsAlive: true } thing)
            {
                thing.Push(Vector3.Down); // wakes the body, which would otherwise stay asleep in the air
                thing.SetTaken(false);
            }
        }
        _spring = null;
        _line?.Remove();
        _line = null;
        physicsSettings.ReleaseHighPrecision(GetType());
    }

    private bool IsLight(IUnit victim) =>
        victim.IsExist && !victim.HasAttribute(UnitAttributesUtility.Invulnerable) && Data.LiftCondition.IsPassed(victim);
}
