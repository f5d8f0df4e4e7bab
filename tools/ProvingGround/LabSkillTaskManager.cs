namespace Korrin.ProvingGround;

/// Starts every requested skill.
public sealed class LabSkillTaskManager : ISkillTaskManager
{
    public bool RefusesSkills { get; set; }

    public void Initialize() { }

    public void HandleEvent(string familyName, ButtonState state, float duration) { }

    public IActiveSkill? GetPreparedSkill(string familyName) => null;

    public SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args)
    {
        if (RefusesSkills)
            return SkillLaunchStatus.Error;
        skill.Use(buttonState, args);
        return SkillLaunchStatus.Success;
    }
}
