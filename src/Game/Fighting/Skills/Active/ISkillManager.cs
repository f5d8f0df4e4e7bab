namespace Korrin.Units.CoreUnit.Skills;

public interface ISkillManager
{
    void Initialize();

    /// Ends and removes all skills.
    void Clear();
}
