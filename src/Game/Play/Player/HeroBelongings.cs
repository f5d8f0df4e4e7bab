namespace Korrin.Session;

/// What a hero keeps when another unit takes over, in another outfit or after other heroes: spent charges, and passive skills that last for
/// a time. Both continue while the hero is not in play. Health and energy are kept by the squad.
public sealed class HeroBelongings
{
    private readonly Dictionary<(string Hero, string Skill), (float Charges, double Since)> _charges = [];
    private readonly Dictionary<string, (PassiveSkillModel Skill, double Since)[]> _effects = [];

    public void Keep(IUnit hero)
    {
        var id = IdOf(hero);
        foreach (var skill in ActiveSkillsOf(hero))
            if (skill.GetCurrentCharges() < skill.MaxCharges)
                _charges[(id, skill.Key)] = (skill.GetCurrentCharges(), Clock.Now);
        foreach (var skill in PassiveSkillsOf(hero))
            if (skill is { IsActive: true } and IChargesPassiveSkill charged && charged.GetCurrentCharges() < charged.MaxCharges)
                _charges[(id, skill.Key)] = (charged.GetCurrentCharges(), Clock.Now - charged.GetCurrentCooldown());
        _effects[id] =
        [
            .. PassiveSkillsOf(hero)
                .Where(skill => skill is { IsActive: true, IsLent: false, TimeLeft: > 0 })
                .Select(skill => (skill.Model, Clock.Now - skill.Lifetime)),
        ];
    }

    public void Return(IUnit hero)
    {
        var id = IdOf(hero);
        _effects.Remove(id, out var effects);
        foreach (var (model, since) in effects ?? [])
        {
            if (Clock.Now - since >= model.Duration)
                continue;
            hero.CombatManager.PassiveSkills?.Add(model);
            PassiveSkillsOf(hero).FirstOrDefault(skill => skill.Key == model.Key)?.GoOn((float)(Clock.Now - since));
        }
        foreach (var skill in ActiveSkillsOf(hero))
            if (_charges.Remove((id, skill.Key), out var rest))
                skill.GoOnCharging(rest.Charges, (float)(Clock.Now - rest.Since));
        foreach (var skill in PassiveSkillsOf(hero))
            if (skill is IChargesPassiveSkill charged && _charges.Remove((id, skill.Key), out var rest))
                charged.GoOnCharging(rest.Charges, (float)(Clock.Now - rest.Since));
    }

    /// Fills the charges of all heroes who are not in play.
    public void Refill() => _charges.Clear();

    private static string IdOf(IUnit hero) => hero.Stats.Preset.Id.ToString()!;

    private static IReadOnlyList<IActiveSkill> ActiveSkillsOf(IUnit hero) => hero.CombatManager.ActiveSkills?.AllSkills ?? [];

    private static IReadOnlyList<IPassiveSkill> PassiveSkillsOf(IUnit hero) => hero.CombatManager.PassiveSkills?.Skills ?? [];
}
