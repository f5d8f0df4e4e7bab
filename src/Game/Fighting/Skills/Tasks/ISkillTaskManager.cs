namespace Korrin.Units.CoreUnit.Skills;

/// Starts skills when buttons are pressed.
public interface ISkillTaskManager
{
    void Initialize();

    /// Handles the state of a skill's button. Duration: seconds that the button has been held.
    void HandleEvent(string familyName, ButtonState state, float duration);

    /// A skill of this family that could start now.
    IActiveSkill? GetPreparedSkill(string familyName);
    SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args);
}
