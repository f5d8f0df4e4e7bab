namespace Korrin.Units.CoreUnit.Skills;

/// All that works by itself for one unit.
public interface IPassiveSkillsManager : ISkillManager
{
    event Action<IPassiveSkill>? OnActivated;
    event Action<IPassiveSkill>? OnDeactivated;

    /// Also those that the unit has lost.
    IReadOnlyList<IPassiveSkill> Skills { get; }

    /// Gives the unit a skill. One of the same key begins anew.
    void Add(PassiveSkillModel skillModel);
    void Remove(PassiveSkillModel skillModel);

    /// Every enabled skill works anew.
    void Refresh();

    /// Once a frame.
    void Tick(float step);
}
