namespace Korrin.Units.CoreUnit.Skills;

public interface ISkillManager
{
    void Initialize();

    /// Ends all skills and forgets them.
    void Clear();
}
