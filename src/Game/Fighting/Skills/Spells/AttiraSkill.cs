namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds.
public sealed class AttiraSkillModel : SpellSkillModel
{
    public string AnimatorEventTriggerName { get; init; } = AnimatorEventsConfig.SHOOT;
    /// Who can be lifted at all.
    public required IUnitCondition LiftCondition { get; init; }
    public AnimatorTriggerInfo LiftedAnimation { get; init; } = new();
    /// How it comes: the share of the way over the share of the time.
    public Curve PullCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float PullDuration { get; init; } = 0.5f;
    /// Where it hangs, as seen from the wizard.
    public Vector2 HangOffset { get; init; } = new(0.7f, 1.8f);
    /// With the button held.
    public float LongestHold { get; init; } = 3;
    public DamageObject Damage { get; init; } = new();

    // The line from the wand.
    public required Material SpringMaterial { get; init; }
    public Gradient? SpringColors { get; init; }
    public int PointsCount { get; init; } = 9;
    public Curve HeightCurve { get; init; } = Curve.Constant(0);
    public float WidthMultiplier { get; init; } = 0.12f;

    public EffectId? StartEffectId { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<AttiraSkill>(unit, this);
}

/// Draws somebody in. A tap sets the guest down at once, a held button when it is let go.
public sealed class AttiraSkill(
    IUnit unit, AttiraSkillModel model, IConfigProviderService configs, EffectsPoolsManger effects, IInteractiveTargetProvider targets)
    : AbstractSpellSkill<AttiraSkillModel>(unit, model, configs, effects, targets)
{
    private readonly CoroutineContainer _pull = new();
    private readonly HeldUnit _held = new();
    private IUnit? _guest;
    private SpellLine? _line;

    /// Who looks at nobody means the nearest.
    protected override InteractiveTarget? CurrentTarget =>
        base.CurrentTarget is { } looked && CanUseOnTarget(looked) ? looked : FoundTargets.FirstOrDefault(Data.LiftCondition.IsPassed)?.Body.Transform.Find<InteractiveTarget>();

    protected override bool CanUseOnTarget(InteractiveTarget target) => target.UnitTarget is { IsExist: true } guest && Data.LiftCondition.IsPassed(guest);

    protected override Routine SkillSequenceInternal()
    {
        while (_pull.IsPlaying) yield return Wait.Frame;
        for (var held = 0f; ButtonState == ButtonState.Hold && held < Data.LongestHold && _guest is { IsExist: true, State.IsDead: false }; held += Clock.Delta) yield return Wait.Frame;
        if (_guest is not { IsExist: true } guest) yield break;
        SetDown();
        Hit(guest, Data.Damage);
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != Data.AnimatorEventTriggerName || _guest is not null || SelectedInteractiveTarget is not { IsAlive: true } chosen || !CanUseOnTarget(chosen)) return;
        _guest = chosen.UnitTarget!;
        _guest.CombatManager.ReactionManager?.TryStart([new StunnReactionData(Data.PullDuration + Data.LongestHold + 1, Data.LiftedAnimation, canNegateStunResistance: true)]);
        _held.Take(_guest);
        _line = new(Data.SpringMaterial, Data.WidthMultiplier, Data.SpringColors, Data.PointsCount, Data.HeightCurve);
        EffectsPoolsManger.Attach(Data.StartEffectId, _guest);
        _pull.Start(Pull(_guest));
    }

    protected override void FinalizeSkill()
    {
        _pull.Stop();
        SetDown();
        base.FinalizeSkill();
    }

    private Routine Pull(IUnit guest)
    {
        var start = guest.Body.Position;
        for (var time = 0f; guest.IsExist; time += Clock.Delta)
        {
            var goal = UnitBody.Position + UnitBody.Forward * Data.HangOffset.Y + Vector3.Up * Data.HangOffset.X;
            guest.Body.Transform.Position = Vector3.Blend(start, goal, Data.PullCurve.At((time / Data.PullDuration).Clamped01));
            _line?.Draw(WandTip.Position, guest.Body.ColliderCenter);
            if (time >= Data.PullDuration && ButtonState != ButtonState.Hold) yield break;
            yield return Wait.Frame;
        }
    }

    private void SetDown()
    {
        _held.Drop();
        _guest = null;
        _line?.Remove();
        _line = null;
    }
}
