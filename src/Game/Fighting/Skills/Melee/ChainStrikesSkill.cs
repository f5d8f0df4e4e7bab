/*
 * Jumps from enemy to enemy and strikes at the end of each jump. OnUse picks the first target and
 * an animation pattern, then SkillSequence loops as long as AllowJumpToTarget holds. Two of its
 * flags are set from outside the loop while a jump runs: TryContinue notes a press in time, and
 * HandleDamage notes whether the strike was blocked. The damage is sent by AnimatorEventsListener,
 * and FindNextTarget chooses the enemy for the next pass.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Strikes from enemy to enemy, as long as the button is pressed in time and nobody blocks.
public sealed class ChainStrikesSkillModel : ActiveSkillModel
{
    /// The share of a jump after which a press counts.
    public float AllowContinueAfter { get; init; }
    public int JumpsCount { get; init; } = 3;

    /// The animations of the jumps.
    public IReadOnlyList<JumpData> Jumps { get; init; } = [];
    /// <summary>
    /// Damage by jump index. Jumps past the end of the list keep the damage of Jump.StrikeDamage.
    /// </summary>
    public IReadOnlyList<int> JumpDamages { get; init; } = [];

    /// Sequences of jump indexes. One of them is chosen at random.
    public IReadOnlyList<IReadOnlyList<int>> AnimationsPatterns { get; init; } = [];

    /// Metres between the bodies.
    public float ShortJumpDistance { get; init; }
    /// <summary>
    /// Goes into the signal for the player's display: with 0.65 the third jump reports 1 + 0.65 * 2
    /// = 2.3.
    /// </summary>
    public float DamageMultiplierStep { get; init; } = 0.65f;

    /// Movement and damage of a long jump.
    public JumpData Jump { get; init; } = new();
    public JumpData ShortJump { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new ChainStrikesSkill(
            unit,
            this,
            container.Get<IConfigProviderService>(),
            container.Get<ICombatMessagesReceiver>(),
            container.Get<ISignalObserver>()
        );
}

public sealed class ChainStrikesSkill(
    IUnit unit,
    ChainStrikesSkillModel model,
    IConfigProviderService configs,
    ICombatMessagesReceiver combatMessagesReceiver,
    ISignalObserver signalObserver
) : AbstractActiveSkill<ChainStrikesSkillModel>(unit, model, configs)
{
    /// Metres ahead when there is no target.
    private const float DefaultDistance = 5;

    /// <summary>
    /// The targets of the current round, noted after their jump even if they blocked.
    /// </summary>
    private readonly List<IUnit> _hitUnits = [];
    private IUnit? _target;
    private IReadOnlyList<int> _pattern = [];
    private int _jumps;
    private bool _allowContinue;
    private bool _isStrikeLanded;
    private double _allowedContinueTime;

    private bool AllowJumpToTarget => _jumps < Data.JumpsCount && _allowContinue && _isStrikeLanded && Unit.State.IsOnGround;

    /// Only available on the ground: in the air the skill would end at once.
    public override bool IsAvailable(string family, ButtonState buttonState) =>
        Unit.State.IsOnGround && base.IsAvailable(family, buttonState);

    /// <summary>
    /// The assignment is also the result, so only a press in time returns true. An earlier press is
    /// not remembered.
    /// </summary>
    public override bool TryContinue(ButtonState btnState) =>
        btnState == ButtonState.Press && Clock.Now >= _allowedContinueTime && (_allowContinue = true);

    protected override void OnUse(ButtonState buttonState)
    {
        _target = FirstTarget;
        _pattern = Data.AnimationsPatterns.Count == 0 ? [0] : RandomUtility.GetRandom(Data.AnimationsPatterns);
        _jumps = 0;
        // Both flags start as true because the first jump needs neither a press nor an earlier
        // strike.
        _allowContinue = true;
        _isStrikeLanded = true;
        combatMessagesReceiver.OnMessageReceived += HandleDamage;
        TryInitTarget(_target);
        RegisterAnimatorEvents();
        StartSkillSequence();
    }

    protected override Routine SkillSequence()
    {
        for (; AllowJumpToTarget; _jumps++)
        {
            Unit.UseSkillLayer();
            TurnTo(_target);
            if (Unit.IsPlayer())
                signalObserver.Fire(new ShowHitsDamageSignal(_jumps, Data.JumpsCount, 1 + Data.DamageMultiplierStep * _jumps));
            // Cleared before the jump, so that the result of the last strike cannot allow another
            // one.
            _isStrikeLanded = false;

            var isLong = _target is null || Unit.DistanceBetweenColliders(_target) > Data.ShortJumpDistance;
            var flight = isLong ? Data.Jump : Data.ShortJump;
            // The flight decides movement, the look decides animations. A pattern shorter than the
            // chain repeats: [2, 0] gives the jumps 2, 0, 2.
            var look = Data.Jumps.Count == 0 ? flight : Data.Jumps[_pattern[_jumps % _pattern.Count]];
            if (_jumps == 0)
                yield return Wait.For(StartTrigger(look.JumpPrepareTrigger));

            // Cleared only after the preparation, so presses during it do not count. With a jump
            // animation of 1 second and AllowContinueAfter 0.6, presses count from 0.6 seconds on
            // until the loop checks its condition again.
            _allowContinue = false;
            _allowedContinueTime = Clock.Now + Unit.Animator.Driver.GetDuration(look.JumpTrigger) * Data.AllowContinueAfter;
            yield return Wait.For(
                StateMachine
                    .Enter<CurveJumpState, JumpData, ITargetPositionProvider>(flight.With(look.JumpTrigger), GetLandingPoint())
                    .Play()
            );
            yield return Wait.For(StartTrigger(look.JumpDamageTrigger));
            // The report of the strike has to arrive before this call, since HandleDamage compares
            // its handler with the current target.
            FindNextTarget();
            // Without a target no report will come, so the flag is set here; a press can then
            // still lead to a jump straight ahead.
            if (_target is null)
                _isStrikeLanded = true;
        }
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _target is not { IsExist: true })
            return;
        // Short jumps also take their strike from Jump, not from ShortJump.
        var damage = ConstructDamage(Data.Jump.StrikeDamage);
        if (_jumps < Data.JumpDamages.Count)
            damage.Data.Damage = Data.JumpDamages[_jumps];
        Unit.CombatManager.SendDamage(damage, [_target]);
    }

    protected override void FinalizeSkill()
    {
        // Pairs with the subscription in OnUse; if it stayed, a later use would add a second
        // handler.
        combatMessagesReceiver.OnMessageReceived -= HandleDamage;
        _target = null;
        _hitUnits.Clear();
        Unit.RestoreLayer();
        base.FinalizeSkill();
    }

    private void HandleDamage(CombatMessageData message)
    {
        if (message.Sender == Unit && message.Handler == _target)
            _isStrikeLanded = message.Condition.CombatMessageType != CombatMessageType.Block;
    }

    /// Where the two bodies touch.
    private ITargetPositionProvider GetLandingPoint() =>
        _target is { IsExist: true }
            ? new TargetPositionProvider(_target.Body.Transform).SetOffset(-Unit.Body.Forward * (Unit.Body.Radius + _target.Body.Radius))
            : new TargetPositionProvider(Unit.Body.Position + Unit.Body.Forward * DefaultDistance);

    /// Each enemy is hit once before any of them is hit again.
    private void FindNextTarget()
    {
        if (_target is not null)
            _hitUnits.Add(_target);
        var units = UnitSearcher.GetUnits();
        // With enemies A and B found in this order, a chain that begins at A goes A, B, A. When
        // none is left, the list is cleared and a new round starts at the first unit, so a single
        // enemy is struck repeatedly.
        _target = units.FirstOrDefault(unit => !_hitUnits.Contains(unit));
        if (_target is not null)
            return;
        _hitUnits.Clear();
        _target = units.Count > 0 ? units[0] : null;
    }
}
