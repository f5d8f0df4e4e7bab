using Korrin.World;

namespace Korrin.Units.CoreUnit.Skills;

/// Lifts the target that the player looks at. After a tap it hangs in the air for a while. While the button is held, the player moves it
/// with the camera input; when the button is released, it comes down.
public sealed class LevaraSkill(
    IUnit unit,
    LevaraSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects,
    IInteractiveTargetProvider targets,
    IRotationInput rotationInput,
    ICameraManager cameraManager,
    IPhysicsSettingsService physicsSettings,
    IAccelerometerService accelerometer,
    IRagdollBehaviourFactory ragdollBehaviours
) : AbstractSpellSkill<LevaraSkillModel>(unit, model, configs, effects, targets)
{
    private const float AboveGround = 0.3f;
    private const float GroundReach = 100;
    private static readonly Layers Ground = (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer | UnitUtils.EnvironmentDecorLayer;

    private readonly CoroutineContainer _levitation = new();
    private readonly HeldUnit _heldUnit = new();
    private readonly HeldThing _heldThing = new();
    private readonly List<SpellLine> _lines = [];
    private Transform? _lifted;
    private EffectPoolableElement? _loopedEffect;
    private bool _isArmUp;

    /// The target that the player looks at; without one, the nearest unit.
    protected override InteractiveTarget? CurrentTarget =>
        base.CurrentTarget is { } looked && CanUseOnTarget(looked)
            ? looked
            : FoundTargets.FirstOrDefault(IsLight)?.Body.Transform.Find<InteractiveTarget>();

    protected override bool CanUseOnTarget(InteractiveTarget target) =>
        target.UnitTarget is { } victim ? IsLight(victim) : target.IsMovable || target.Find<ITriggerableWorldObject>() is not null;

    protected override Routine SkillSequenceInternal()
    {
        if (SelectedInteractiveTarget is { IsAlive: true, UnitTarget: { RagdollController: { } doll } victim } && !_levitation.IsPlaying)
            yield return Wait.For(HandleRagdoll(victim, doll));
        while (_levitation.IsPlaying)
            yield return Wait.Frame;
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (
            eventName != Data.AnimatorEventTriggerName
            || _levitation.IsPlaying
            || SelectedInteractiveTarget is not { IsAlive: true } target
            || !CanUseOnTarget(target)
        )
            return;
        if (target.TryDestroyBySkill(Data))
            return;
        if (target.Find<ITriggerableWorldObject>() is { } thing)
            thing.TriggerBySkill(this);
        else if (ButtonState == ButtonState.Hold)
            _levitation.Start(Levitate(target));
        else if (target.UnitTarget is { } victim)
            TossUp(victim);
        else
            TossUp(target);
    }

    protected override void FinalizeSkill()
    {
        _levitation.Stop();
        LowerArm();
        base.FinalizeSkill();
    }

    private void RaiseArm()
    {
        Unit.Animator.SetTrigger(Data.SkillLoopAnimationTrigger);
        _isArmUp = true;
    }

    private void LowerArm()
    {
        if (_isArmUp && Unit.IsExist)
            Unit.Animator.SetTrigger(Data.SkillEndAnimationTrigger);
        _isArmUp = false;
    }

    private void TossUp(IUnit victim)
    {
        var damage = ConstructDamage(Data.SkillImpactDamage);
        damage.Reactions.Reactions.Insert(
            0,
            new LaunchUpReactionData
            {
                HitInfo = Data.LevitationAnimation,
                Duration = Data.LevitationDuration,
                MoveUpDuration = Data.MoveUpDuration,
                HeightOffset = Data.MoveHeight,
                HeightCurveData = new() { Curve = Data.MoveUpCurve, ValueScaler = Data.MoveHeight },
                EffectId = Data.LoopEffectId,
            }
        );
        EffectsPoolsManger.Attach(Data.StartEffectId, victim);
        victim.RagdollController?.EnsureRuntimeRagdollBuilt();
        Unit.CombatManager.SendDamage(damage, [victim]);
    }

    /// Slams the hanging unit on the ground as long as the button is held again.
    private Routine HandleRagdoll(IUnit victim, RagdollController doll)
    {
        yield return Wait.Until(() => ButtonState != ButtonState.Press);
        if (ButtonState != ButtonState.Hold || Launch() is not { } launch)
            yield break;
        yield return Wait.Until(() => doll.HangJoint is not null, Data.MoveUpDuration);
        RaiseArm();
        var beating = ragdollBehaviours
            .GetUnitHitGroundRagdollBehaviour(Data.EnemyHitRagdollBehaviour, ConstructBeating(), Data.GroundSlamEffectId!)
            .ProcessRagdollBehaviour(
                victim,
                () => IsRunning && ButtonState == ButtonState.Hold && victim.IsExist && launch.Status == SkillStatus.Running
            );
        yield return Wait.Until(() => beating.IsCompleted);
        LowerArm();

        LaunchUpReaction? Launch() => victim.CombatManager.ReactionManager?.ActiveReactions.OfType<LaunchUpReaction>().FirstOrDefault();
    }

    private void TossUp(InteractiveTarget thing)
    {
        if (thing.Find<RigidBody>() is not { } body)
            return;
        body.IsKinematic = false;
        body.HasGravity = true;
        var middle = MiddleOf(thing);
        var levitation = thing.Find<PhysicsLevitatable>() ?? thing.SceneObject.Add(new PhysicsLevitatable());
        if (levitation.IsLevitating)
            return;
        levitation.Levitate(Data.MoveHeight, Data.MoveUpDuration, Data.LevitationDuration, Data.MoveUpCurve, Data.MaxMoveVelocity);
        levitation.AttachEffect(EffectsPoolsManger.Attach(Data.LoopEffectId, thing.Transform, middle));
        EffectsPoolsManger.Attach(Data.StartEffectId, thing.Transform, middle);
    }

    /// Lifts the target, moves it with the player's input, and brings it down.
    private Routine Levitate(InteractiveTarget target)
    {
        if (target.Find<PhysicsLevitatable>() is { IsLevitating: true } floating)
        {
            floating.Cancel();
            yield return Wait.Until(() => !floating.IsLevitating);
        }
        var lifted = TakeHold(target);
        try
        {
            var start = lifted.Position;
            for (var time = 0f; target.UnitTarget is not null && time < Data.MoveUpDuration && IsHeld(target); time += Clock.FixedDelta)
            {
                yield return Wait.FixedStep;
                MoveTo(lifted, start + Vector3.Up * MathUtilities.CoSinLerp(0, Data.MoveHeight, (time / Data.MoveUpDuration).Clamped01));
            }
            yield return Wait.For(Steer(target, lifted));
            LowerArm();
            if (IsThere(target) && !IsTooHigh(lifted))
                yield return Wait.For(BringDown(target, lifted));
        }
        finally
        {
            LetGo();
        }
    }

    private Transform TakeHold(InteractiveTarget target)
    {
        physicsSettings.RequestHighPrecision(GetType());
        InteractiveTargetProvider.LockCurrentTarget();
        if (target.UnitTarget is { } victim)
        {
            _heldUnit.Daze(victim, Data.LevitationAnimation);
            _loopedEffect = EffectsPoolsManger.Attach(Data.LoopEffectId, victim);
            EffectsPoolsManger.Attach(Data.StartEffectId, victim);
        }
        else
        {
            _heldThing.Take(target.Find<RigidBody>());
            _loopedEffect = EffectsPoolsManger.Attach(Data.LoopEffectId, target.Transform, MiddleOf(target));
            EffectsPoolsManger.Attach(Data.StartEffectId, target.Transform, MiddleOf(target));
        }
        _lifted = target.UnitTarget?.Body.Transform ?? target.Transform;
        if (Data.ShakeEffectId is { } lost && target.UnitTarget is { } shaken)
        {
            accelerometer.Enable();
            var held = _lifted;
            ragdollBehaviours
                .GetPlayEffectOnShakeRagdollBehaviour(Data.Shake, Data.ShakeMagnitude, lost, HumanBone.Hips)
                .ProcessRagdollBehaviour(shaken, () => _lifted == held)
                .Forget();
        }
        SkillTarget = new TransformSkillTarget(_lifted);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.StrafeToTarget);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.ForceMoving);
        RaiseArm();
        cameraManager.GetCamera(CameraType.Game)?.EnabledInput = false;
        cameraManager.SetCameraOffsetOverride(Data.CameraOffset);
        _lines.Add(new(Data.SpringMaterial, Data.SpringRayWidth, Data.SpringColors, 9, Curve.Line(0, 0, 1, 0)));
        _lines.Add(new(Data.GroundRayMaterial, Data.GroundRayWidth, Data.SpringColors));
        return _lifted;
    }

    private Routine Steer(InteractiveTarget target, Transform lifted)
    {
        var goal = lifted.Position;
        var stood = UnitBody.Position;
        var hand = Vector2.Zero;
        // Since the last slam, and of this fall.
        var (highest, fastest) = (0f, 0f);
        var last = goal.Y;
        while (IsHeld(target) && !IsTooHigh(lifted))
        {
            yield return Wait.FixedStep;
            if (!IsThere(target))
                yield break;
            var delta = Clock.FixedDelta;
            hand += (rotationInput.Swipe.CurrentValue - hand) * (1 - MathF.Pow(Data.SwipeSmoothing, delta * 60)).Clamped01;
            var rise = hand.Y * Data.VerticalMoveSpeed * delta;
            rise *= rise > 0 ? 1 / (Data.LevitationGravity + 1) : Data.LevitationGravity + 1;
            goal +=
                (UnitBody.Position - stood).Flat
                + Vector3.Up * rise
                + UnitBody.Transform.Right.Flat.Normalized * (hand.X * Data.HorizontalMoveSpeed * delta);
            stood = UnitBody.Position;

            var place = lifted.Position;
            var ground = GroundBelow(lifted.Position);
            goal = place + (goal - place).AtMost(Data.MaxFollowDistance);
            goal.Y = Math.Max(goal.Y, ground.Y + AboveGround);
            MoveTo(lifted, place + (goal - place).AtMost(Data.MaxMoveVelocity * delta));

            var height = place.Y - ground.Y;
            highest = Math.Max(highest, height);
            fastest = place.Y < last ? Math.Max(fastest, (last - place.Y) / delta) : 0;
            last = place.Y;
            if (height <= AboveGround + 0.01f && (highest >= Data.GroundSlamMinHeight || fastest >= Data.GroundSlamMinVelocity))
            {
                (highest, fastest) = (0, 0);
                Slam(target, ground, ConstructBeating());
            }
            if (cameraManager is { MainCamera: { } seen, PlayerCamera: { } camera })
                camera.MoveTargetToFrame(
                    seen,
                    place,
                    place - seen.Transform.Position,
                    delta,
                    Data.CameraFramingSpeed,
                    Data.CameraDeadZoneX,
                    Data.CameraDeadZoneY
                );
        }
    }

    private Routine BringDown(InteractiveTarget target, Transform lifted)
    {
        var ground = GroundBelow(lifted.Position);
        var isHigh = lifted.Position.Y - ground.Y >= Data.GroundSlamMinHeight;
        var last = float.MaxValue;
        for (var speed = 0f; IsThere(target) && lifted.Position.Y > ground.Y + 0.05f && lifted.Position.Y < last; )
        {
            last = lifted.Position.Y;
            speed = Math.Min(speed + Data.MaxMoveVelocity * 5 * Clock.FixedDelta, Data.MaxMoveVelocity);
            MoveTo(lifted, lifted.Position with { Y = Math.Max(lifted.Position.Y - speed * Clock.FixedDelta, ground.Y) });
            yield return Wait.FixedStep;
        }
        if (!IsThere(target))
            yield break;
        _heldUnit.LetGo();
        if (isHigh)
            Slam(target, ground, ConstructDamage(Data.GroundSlamDamage));
    }

    private void MoveTo(Transform lifted, Vector3 place)
    {
        if (!_heldThing.TryMoveTo(place))
            lifted.Position = place;
        var middle = lifted.Position + Vector3.Up * 0.9f;
        _lines[0].Draw(WandTip.Position, middle);
        _lines[1].Draw(middle, GroundBelow(lifted.Position));
    }

    /// Damages the unit that was brought down and all others around it. A thing breaks.
    private void Slam(InteractiveTarget target, Vector3 place, DamageObject damage)
    {
        if (Unit.IsPlayer())
            HapticPlayback.PlayPreset(Data.GroundSlamHapticPreset);
        EffectsPoolsManger.ShowAt(Data.GroundSlamEffectId, place);
        if (target.UnitTarget is { } victim)
        {
            Unit.CombatManager.SendDamage(damage, [victim]);
            var others = UnitUtils.GetTargetsInSphere(place, Data.GroundSlamSplashRadius, [Unit, victim], Unit.Team);
            if (others.Count > 0)
                Unit.CombatManager.SendDamage(ConstructDamage(Data.GroundSlamDamage), others);
        }
        target.EnvironmentTarget?.Find<DestroyableObject>()?.Destroy(damage);
        target.EnvironmentTarget?.Find<ThrowableEnvironment>()?.Destroy();
    }

    /// The damage of a slam to a unit that goes on hanging: one that is knocked down would no longer do so.
    private DamageObject ConstructBeating()
    {
        var damage = ConstructDamage(Data.GroundSlamDamage);
        damage.Data.Attributes.Clear();
        damage.Data.Attributes.Add(DamageAttributesUtility.DontTriggerHitReaction);
        return damage;
    }

    private void LetGo()
    {
        if (_lifted is null)
            return;
        _lifted = null;
        accelerometer.Disable();
        _heldUnit.Drop();
        _heldThing.Drop();
        foreach (var line in _lines)
            line.Remove();
        _lines.Clear();
        _loopedEffect?.StopLoop();
        _loopedEffect = null;
        physicsSettings.ReleaseHighPrecision(GetType());
        InteractiveTargetProvider.ClearCurrentTarget();
        cameraManager.GetCamera(CameraType.Game)?.EnabledInput = true; // the player's camera may be that of a cutscene by now
        cameraManager.ClearCameraOffsetOverride();
        SkillTarget = new EmptySkillTarget(Unit);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.StrafeToTarget);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.ForceMoving);
    }

    private bool IsLight(IUnit victim) =>
        victim.IsExist && !victim.HasAttribute(UnitAttributesUtility.Invulnerable) && Data.LiftCondition.IsPassed(victim);

    private bool IsTooHigh(Transform lifted) => lifted.Position.Y - GroundBelow(lifted.Position).Y > Data.MaxLevitationHeight;

    private bool IsHeld(InteractiveTarget target) => ButtonState == ButtonState.Hold && IsThere(target);

    private static Vector3 MiddleOf(InteractiveTarget thing) => thing.Find<Collider>()?.Center ?? Vector3.Zero;

    private static Vector3 GroundBelow(Vector3 place) =>
        Physics.Cast(new(place + Vector3.Up * 0.1f, Vector3.Down), GroundReach, Ground, out var hit) ? hit.Point : place;
}
