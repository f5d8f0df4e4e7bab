/*
 * Turns skill start signals into metrics. A signal is dropped if the skill has failed, its owner
 * is not in battle or the decoder knows no skill for its model; otherwise one metric is written
 * with the unit, the skill and its enabled passive skills. Dispose removes the same handler that
 * Initialize subscribed.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Tells the player's goals which skills the hero uses in a fight. Skills that another skill starts count too.
public sealed class SkillUseMetrics(
    IPlayerProvider playerProvider,
    IGameMetricWriter gameMetricWriter,
    ISkillDecoderProvider skillDecoderProvider
) : IInitialize, IDisposable
{
    public void Initialize() => playerProvider.Subscribe<SkillStartSignal>(Write);

    public void Dispose() => playerProvider.Unsubscribe<SkillStartSignal>(Write);

    private void Write(SkillStartSignal signal)
    {
        var skill = signal.Skill;
        var unit = signal.Skill.Owner;
        var preset = unit.Stats.Preset;
        if (
            skill.Status == SkillStatus.Failed
            || !unit.State.InBattle.CurrentValue
            || !skillDecoderProvider.TryGetSkillIdByModelId(preset, skill.Key, out var skillId)
        )
            return;
        // A passive skill that the decoder does not know is left out, but the metric is still
        // written. A unit without passive skills gives an empty list.
        var passiveSkills = new List<SkillId>();
        foreach (var passive in unit.CombatManager.PassiveSkills?.Skills ?? [])
            if (passive.IsEnabled && skillDecoderProvider.TryGetSkillIdByModelId(preset, passive.Key, out var passiveId))
                passiveSkills.Add(passiveId);
        gameMetricWriter.WriteMetric(new UseSkillInBattleMetric(new(preset.Id), skillId, passiveSkills));
    }
}
