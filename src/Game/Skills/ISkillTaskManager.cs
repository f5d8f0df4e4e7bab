namespace Korrin.Units.CoreUnit.Skills;

/// Turns buttons into skills.
public interface ISkillTaskManager
{
    void Initialize();
    SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args);
}
