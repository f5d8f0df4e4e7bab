namespace Korrin.Units.CoreUnit.Skills;

public sealed class DazoDecodingSkillModel : DefendSkillModel
{
    /// While it goes on.
    public PassiveSkillModel? ShieldPassiveSkill { get; init; }
    /// Stands before the unit meanwhile.
    public SceneObject? DecodingPanelAssetId { get; init; }
    /// Metres.
    public float PanelDistance { get; init; } = 0.55f;
    /// Seconds; below 0 until something else comes up.
    public float Duration { get; init; } = -1;
    /// For one enemy, once it is done.
    public DamageObject? ListenerDamage { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<DazoDecodingSkill>(unit, this);
}

/// Types in the air. When it is done, somebody else has a problem.
public sealed class DazoDecodingSkill(IUnit unit, DazoDecodingSkillModel model, IConfigProviderService configs) : DefendSkill<DazoDecodingSkillModel>(unit, model, configs)
{
    private SceneObject? _panel;

    /// Whoever decodes needs no target.
    public override void BrainTargetChanged() { }

    protected override Routine SkillSequence()
    {
        var listener = FirstTarget;
        TryInitTarget(listener);
        TurnTo(listener);
        _panel = Data.DecodingPanelAssetId?.Copy(new Place(UnitBody.Position + UnitBody.Forward * Data.PanelDistance, UnitBody.Transform.Rotation));
        if (Data.ShieldPassiveSkill is { } shield) Unit.CombatManager.PassiveSkills?.Add(shield);
        if (Data.Duration < 0)
        {
            yield return Wait.For(base.SkillSequence());
            yield break;
        }
        Unit.Animator.SetTrigger(Data.LoopAnimation);
        yield return Wait.Seconds(Data.Duration);
        if (Data.ListenerDamage is { } damage) Hit(listener, damage);
        Unit.Animator.InterruptToIdle();
    }

    protected override void FinalizeSkill()
    {
        _panel?.Destroy();
        _panel = null;
        if (Data.ShieldPassiveSkill is { } shield) Unit.CombatManager.PassiveSkills?.Remove(shield);
        base.FinalizeSkill();
    }
}
