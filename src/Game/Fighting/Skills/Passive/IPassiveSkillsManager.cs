namespace Korrin.Units.CoreUnit.Skills;

/// All that works by itself for one unit.
public interface IPassiveSkillsManager : ISkillManager
{
    event Action<IPassiveSkill>? OnActivated;
    event Action<IPassiveSkill>? OnDeactivated;

    /// All that the unit ever had: those it has lost are not enabled.
    IReadOnlyList<IPassiveSkill> Skills { get; }

    /// Gives the unit a skill. One of the same key begins anew.
    void Add(PassiveSkillModel skillModel);
    void Remove(PassiveSkillModel skillModel);

    /// Every enabled skill works anew.
    void Refresh();

    /// Once a frame.
    void Tick(float step);
}
