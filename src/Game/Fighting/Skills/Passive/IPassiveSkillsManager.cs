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

    /// Switches off every skill that works, until Resume.
    void Suspend();

    /// Lets exactly those skills work again that Suspend has switched off.
    void Resume();

    /// Once a frame.
    void Tick(float step);
}
