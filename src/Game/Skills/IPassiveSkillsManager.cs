namespace Korrin.Units.CoreUnit.Skills;

/// All that works by itself for one unit.
public interface IPassiveSkillsManager : ISkillManager
{
    IReadOnlyList<IPassiveSkill> Skills { get; }
    /// Once a frame.
    void Tick(float step);
    void Add(PassiveSkillModel skillModel);
    void Remove(PassiveSkillModel skillModel);
    /// Every enabled skill works anew.
    void Refresh();
}
