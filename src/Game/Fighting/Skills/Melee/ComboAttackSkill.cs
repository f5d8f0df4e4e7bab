namespace Korrin.Units.CoreUnit.Skills;

/// Goes to its target and strikes, one blow for each press. A target that dies early gets the finishing blow. In the air the skill only
/// dives at a target within reach. A press that comes too late for this combo starts the next one, on the best target at that time.
public sealed class ComboAttackSkill : AbstractActiveSkill<ComboAttackSkillModel>
{
    private const string FinisherFamily = "ComboFinisher";

    /// Metres between the bodies where a run ends: an arm's length, so that fists land on their target and not in it.
    private const float RunUpTo = 0.4f;

    /// Metres between the bodies where a blow starts, so that the arm is stretched when it lands; the speed of the step to that distance in
    /// metres a second; and the longest duration of the step in seconds.
    private const float ArmsLength = 0.5f;
    private const float Footwork = 4;
    private const float LongestStep = 0.16f;

    /// The blow at a target on the ground, whom other blows would miss, and how near to it the unit steps.
    private static readonly AnimatorTriggerInfo Stamp = new("Stamp");
    private static readonly UnitAttribute[] OnTheGround = [UnitAttributesUtility.Laying, UnitAttributesUtility.StandingUp];
    private const float FootsLength = 0.2f;

    /// Metres above and below the feet within which the step must find a floor, and metres past the end of the step where that is checked.
    private const float Knee = 0.5f;
    private const float Heel = 0.2f;

    /// Seconds of the longest run, and the seconds after which a run ends when it approaches the target by less than LeastPace metres a
    /// second.
    private const float LongestRun = 4;
    private const float LongestHindrance = 0.3f;
    private const float LeastPace = 2;

    /// Metres within which a blow without a target turns to a breakable object.
    private const float ThingsWithin = 1.8f;

    /// Layers that block a run or a dash, if the obstacle is at hip height and as wide as the shoulders. Hip and Shoulder in metres.
    private static readonly Layers Barriers = Layers.Of("Environment", "EnvironmentDecor", "Car", "Eaves");
    private const float Hip = 0.7f;
    private const float Shoulder = 0.3f;

    private static readonly UnitAttribute[] AttributesToRemoveOnFinal =
    [
        UnitAttributesUtility.UsingBaseAttack,
        UnitAttributesUtility.ForceMoving,
    ];

    private readonly IInputManager _inputManager;
    private readonly IVolumeScanner? _dashTargetScanner;
    private IActiveSkill[]? _finishersCache;
    private IActiveSkill? _finisherSkill;
    private IUnit? _target;
    private ComboModel _combo = null!;
    private int _attack;
    private int _attacks;
    private bool _isPressed;
    private bool _isFinalAttackRequested;

    public ComboAttackSkill(IUnit unit, ComboAttackSkillModel model, IConfigProviderService configs, IInputManager inputManager)
        : base(unit, model, configs)
    {
        _inputManager = inputManager;
        _dashTargetScanner = model.DashRunCondition?.GetScanner(configs.Get<TargetsSearchConfig>() ?? new());
    }

    private bool IsLastAttack => _attack == _attacks - 1;
    private bool IsTargetDead => _target is { Health.Normalize: <= 0 };
    private bool IsOutOfReach => _target is not null && !IsInReach(_target);
    private bool IsPlayerMoving => !_inputManager.Input.Value.Direction.IsZero();
    private bool CanDash => _target is { IsExist: true } && CanDashTo(_target);

    public override bool IsAvailable(string family, ButtonState buttonState) =>
        Data.ComboConfigs.Count > 0
        && _finisherSkill?.IsUsed() != true
        && base.IsAvailable(family, buttonState)
        && (
            Unit.State.IsOnGround
            || TrySearchTargets() && ChooseTarget(isPressed: buttonState != ButtonState.None) is { } target && CanDashTo(target)
        );

    /// Remembers whether the last state was a press; a hold does not count as a blow. Returns false so that other skills can use the press
    /// too.
    public override bool TryContinue(ButtonState btnState)
    {
        if (btnState is ButtonState.Press or ButtonState.Hold)
            _isPressed = btnState == ButtonState.Press;
        return false;
    }

    protected override void OnUse(ButtonState buttonState)
    {
        _combo = RandomUtility.GetRandom(Data.ComboConfigs);
        _attack = 0;
        _attacks = _combo.Attacks.Count;
        _isPressed = false;
        _isFinalAttackRequested = false;
        _target = ChooseTarget();
        TryInitTarget(_target);
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.WallRunning);
        Unit.State.Attributes.TryApply(UnitAttributesUtility.UsingBaseAttack);
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        if (_target is null)
            TurnToThing(ThingsWithin);
        TurnTo(_target);
        var isInAir = !Unit.State.IsOnGround;
        var hasRun = !isInAir && IsOutOfReach && !CanDash && Data.AutoRunToTarget && !IsPlayerMoving;
        if (hasRun)
        {
            yield return Wait.For(RunToTarget());
            if (Unit.HasAttribute(UnitAttributesUtility.ControlledByJoystick))
                yield break;
        }
        if ((isInAir || IsOutOfReach) && CanDash)
        {
            yield return Wait.For(DashTo(_target!, RandomUtility.GetRandom(Data.DashConfigs)));
            if (hasRun)
                yield return Wait.For(Attack());
        }
        else
        {
            if (IsOutOfReach)
                _target = null;
            yield return Wait.For(Attack());
        }
        if (!_isPressed)
            yield break;
        SkillComplete();
        Unit.CombatManager.SkillTaskManager?.HandleEvent(Family, ButtonState.Press, 0);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT && _attack < _attacks)
            Strike(_combo.Attacks[_attack]);
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(AttributesToRemoveOnFinal);
        base.FinalizeSkill();
    }

    /// Runs until the target is reached or near enough for a dash, until an obstacle stops the run, or until the player moves.
    private Routine RunToTarget()
    {
        Unit.State.Attributes.TryApply(UnitAttributesUtility.ForceMoving);
        var nearest = float.MaxValue;
        var hindered = 0f;
        for (var time = 0f; time < LongestRun && hindered < LongestHindrance && _target is { IsExist: true }; time += Clock.Delta)
        {
            var distance = Unit.DistanceBetweenColliders(_target);
            if (distance < RunUpTo || Unit.HasAttribute(UnitAttributesUtility.ControlledByJoystick) || _isPressed && CanDash)
                break;
            hindered = distance < nearest - LeastPace * Clock.Delta ? 0 : hindered + Clock.Delta;
            nearest = MathF.Min(nearest, distance);
            Unit.Movement.Move((_target.Body.Position - Unit.Body.Position).FromAbove.Normalized, isRun: true);
            yield return Wait.Frame;
        }
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.ForceMoving);
        Unit.Movement.StopMove();
    }

    /// The best target that a blow, a run or a dash can reach. Without a press obstacles are not checked, because the display of the button
    /// asks in every frame.
    private IUnit? ChooseTarget(bool isPressed = true)
    {
        for (var i = 0; i < FoundTargets.Count; i++)
            if (!isPressed || IsInReach(FoundTargets[i]) || !IsBehindBarrier(FoundTargets[i]))
                return FoundTargets[i];
        return null;
    }

    private bool IsInReach(IUnit target) => Unit.DistanceBetweenColliders(target) <= Data.MeleeAttackDistance;

    private bool IsBehindBarrier(IUnit target)
    {
        var way = target.Body.Position - Unit.Body.Position;
        var aside = Vector3.Cross(Vector3.Up, way.Flat.Normalized) * Shoulder;
        return IsBarred(aside) && IsBarred(-aside);

        bool IsBarred(Vector3 beside) =>
            Physics.Cast(new(Unit.Body.Position + Vector3.Up * Hip + beside, way.Normalized), way.Length(), Barriers, out _);
    }

    private bool CanDashTo(IUnit target) =>
        Data.DashConfigs.Count > 0 && _dashTargetScanner?.GetTargets(Unit, Unit.CombatManager.EnemyAround).Contains(target) == true;

    private Routine Attack()
    {
        StateMachine.Exit();
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.ForceMoving);
        RegisterAnimatorEvents();
        for (
            var isFirst = true;
            _attack < _attacks && (isFirst || _isPressed || _isFinalAttackRequested) && Unit.State.IsOnGround;
            isFirst = false
        )
        {
            if (IsTargetDead && !_isFinalAttackRequested)
                yield break;
            if (IsLastAttack && FindFinisher() is { } finisher)
            {
                _isPressed = false;
                SkillComplete();
                _finisherSkill = finisher;
                finisher.Use(ButtonState.None, []);
                yield break;
            }
            _isPressed = false;
            yield return Wait.For(Blow(_combo.Attacks[_attack]));
            PrepareNextAttack();
            if (_target is { IsExist: true } && Unit.DistanceBetweenColliders(_target) >= 0)
                TurnTo(_target);
        }
    }

    /// Starts with a short step that brings the target to an arm's length, forwards or back.
    private Routine Blow(DamageObject attack)
    {
        var isLow = _target is { IsExist: true } && _target.HasAnyAttribute(OnTheGround);
        var duration = Unit.Animator.SetTrigger(isLow ? Stamp : attack.AttackTrigger);
        var time = 0f;
        for (; time < MathF.Min(LongestStep, duration) && _target is { IsExist: true } target; time += Clock.Delta)
        {
            var missing = Unit.DistanceBetweenColliders(target) - (isLow ? FootsLength : ArmsLength);
            var step = Math.Clamp(missing, -Footwork * Clock.Delta, Footwork * Clock.Delta);
            var ahead = (target.Body.Position - Unit.Body.Position).Flat.Normalized;
            var way = ahead * step;
            if (HasFloor(Unit.Body.Position + way + ahead * (step > 0 ? Heel : -Heel)))
                Unit.Body.Move(way);
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(duration - time);
    }

    /// Whether there is a floor at this place. A unit must not step off a roof.
    private bool HasFloor(Vector3 place) =>
        Physics.Cast(new(place + Vector3.Up * Knee, Vector3.Down), Knee * 2, Unit.Movement.Settings.WalkableLayer, out _);

    private void PrepareNextAttack()
    {
        if (_isFinalAttackRequested)
            _attack = _attacks;
        else if (IsTargetDead && !IsLastAttack)
        {
            _attack = _combo.FindFinalAttack(_attack);
            _attacks = _attack + 1;
            _isFinalAttackRequested = !Unit.HasAnyAttribute(_combo.FinalAttackBlockerAttributes);
        }
        else
            _attack++;
    }

    /// The target is hit wherever it is; all others only where the blow lands, and not as hard.
    private void Strike(DamageObject attack)
    {
        var others = Unit.CombatManager.GetPotentialTargets(attack, Unit.Body.Position);
        others.RemoveAll(unit => unit == _target);
        if (others.Count > 0)
        {
            var damage = ConstructDamage(attack);
            damage.Data.Damage *= Data.SideDamageScale;
            damage.AddAttribute(DamageAttributesUtility.ComboFinished);
            damage.AddAttribute(DamageAttributesUtility.IgnoreDeathValidationReactions);
            Unit.CombatManager.SendDamage(damage, others);
        }
        if (_isFinalAttackRequested || IsLastAttack)
            Hit(_target, attack, DamageAttributesUtility.ComboFinished);
        else
            Hit(_target, attack);
        Unit.CombatManager.BreakThings(attack, Unit.Body.Position);
    }

    private IActiveSkill? FindFinisher()
    {
        if (_target is null || Data.FinisherSkillModels.Count == 0)
            return null;
        _finishersCache ??= [.. Data.FinisherSkillModels.Select(Unit.CombatManager.ActiveSkills!.Add)];
        var available = Array.FindAll(
            _finishersCache,
            finisher =>
            {
                finisher.SetParameters([_target]);
                return finisher.IsAvailable(FinisherFamily, ButtonState.None);
            }
        );
        return available.Length == 0 ? null : RandomUtility.GetRandom(available);
    }
}
