namespace Korrin.Units.CoreUnit.Skills;

/// Turns buttons into skills.
public interface ISkillTaskManager
{
    void Initialize();

    /// Takes the state of a skill's button, and for how many seconds it has been held.
    void HandleEvent(string familyName, ButtonState state, float duration);

    /// A skill of this family that could start now.
    IActiveSkill? GetPreparedSkill(string familyName);
    SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args);
}
