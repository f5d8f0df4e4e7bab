namespace Korrin.Units.CoreUnit.Skills;

public sealed class DazoDecodingSkillModel : DefendSkillModel
{
    /// What protects the unit while it decodes.
    public PassiveSkillModel? ShieldPassiveSkill { get; init; }

    /// The object that appears in front of the unit meanwhile.
    public SceneObject? DecodingPanelAssetId { get; init; }

    /// Metres.
    public float PanelDistance { get; init; } = 0.55f;

    /// Seconds; below 0: until something interrupts the skill.
    public float Duration { get; init; } = -1;

    /// The damage to one enemy when the decoding is finished.
    public DamageObject? ListenerDamage { get; init; }

    /// Metres. Enemies that are farther away at that time are not damaged.
    public float ListenerDistance { get; init; } = 100;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<DazoDecodingSkill>(unit, this);
}

/// Types on a panel in the air. When the decoding is finished, it damages one enemy.
public sealed class DazoDecodingSkill(IUnit unit, DazoDecodingSkillModel model, IConfigProviderService configs)
    : DefendSkill<DazoDecodingSkillModel>(unit, model, configs)
{
    private SceneObject? _panel;

    /// The skill goes on without a target, because decoding needs none.
    public override void BrainTargetChanged() { }

    protected override Routine SkillSequence()
    {
        var listener = FirstTarget;
        TryInitTarget(listener);
        TurnTo(listener);
        _panel = Data.DecodingPanelAssetId?.Copy(
            new Place(UnitBody.Position + UnitBody.Forward * Data.PanelDistance, UnitBody.Transform.Rotation)
        );
        if (Data.ShieldPassiveSkill is { } shield)
            Unit.CombatManager.PassiveSkills?.Add(shield);
        if (Data.Duration < 0)
        {
            yield return Wait.For(base.SkillSequence());
            yield break;
        }
        Unit.Animator.SetTrigger(Data.LoopAnimation);
        yield return Wait.For(CoroutineExtention.StartLerp(Data.Duration, ShowProgress));
        if (
            Data.ListenerDamage is { } damage
            && listener is { IsExist: true }
            && Unit.DistanceBetweenCenters(listener) <= Data.ListenerDistance
        )
            Hit(listener, damage);
        Unit.Animator.InterruptToIdle();
    }

    protected override void FinalizeSkill()
    {
        _panel?.Destroy();
        _panel = null;
        if (Data.ShieldPassiveSkill is { } shield)
            Unit.CombatManager.PassiveSkills?.Remove(shield);
        Unit.State.ResetThreat();
        base.FinalizeSkill();
    }

    /// Shows the player how soon an enemy's decoding will be finished.
    private void ShowProgress(float share)
    {
        if (Unit.Team == UnitTeam.Enemy)
            Unit.SetAttackThreatProgress(share);
    }
}
