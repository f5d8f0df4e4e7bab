/*
 * Registers a unit's base skills with its skills manager on construction, and leaves it to
 * subclasses which skill is prepared and how it starts.
 */
namespace Korrin.Units.CoreUnit.Skills;

public abstract class AbstractSkillTaskManager : ISkillTaskManager
{
    protected AbstractSkillTaskManager(IUnit unit, IActiveSkillsManager skillsManager, IReadOnlyList<ActiveSkillModel> baseSkills)
    {
        Unit = unit;
        SkillsManager = skillsManager;
        foreach (var model in baseSkills)
            skillsManager.Add(model);
    }

    public IUnit Unit { get; }
    public IActiveSkillsManager SkillsManager { get; }

    public virtual void Initialize() { }

    /// <summary>
    /// Does nothing here, so a manager that takes no button input, such as the one for enemies,
    /// need not override it.
    /// </summary>
    public virtual void HandleEvent(string familyName, ButtonState state, float duration) { }

    public abstract IActiveSkill? GetPreparedSkill(string familyName);
    public abstract SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args);
}
