namespace Korrin.Units.CoreUnit.Skills;

/// What designers say of a skill.
public abstract class SkillModel : Asset
{
    public string Key { get; init; } = "";
    /// Also the name of the button that starts it.
    public string SkillFamily { get; init; } = "";
}
