namespace Korrin.Units.CoreUnit.Skills;

/// Turns buttons into skills.
public interface ISkillTaskManager
{
    void Initialize();
    /// A button of that family was pressed, held or let go.
    void HandleEvent(string familyName, ButtonState state, float duration);
    SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args);
}
