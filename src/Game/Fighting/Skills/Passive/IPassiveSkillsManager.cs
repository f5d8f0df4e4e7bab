namespace Korrin.Units.CoreUnit.Skills;

/// All passive skills of one unit.
public interface IPassiveSkillsManager : ISkillManager
{
    event Action<IPassiveSkill>? OnActivated;
    event Action<IPassiveSkill>? OnDeactivated;

    /// All passive skills that the unit ever had. Lost ones are not enabled.
    IReadOnlyList<IPassiveSkill> Skills { get; }

    /// Adds a skill. An existing one with the same key starts again. A lent one does not stay with a hero who leaves play: its lender gives
    /// it to the next one.
    void Add(PassiveSkillModel skillModel, bool isLent = false);
    void Remove(PassiveSkillModel skillModel);

    /// Activates every enabled skill again. Those that still work begin their time anew.
    void Refresh();

    /// Switches off every skill that works, until Resume.
    void Suspend();

    /// Lets exactly those skills work again that Suspend has switched off.
    void Resume();

    /// Once a frame.
    void Tick(float step);
}
