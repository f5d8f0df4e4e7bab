/*
 * Saves skills as id and level, with temporary ones listed apart so that they can be removed
 * together.
 */
namespace Korrin.Common.Metagame.State;

public sealed class SkillSetState
{
    public List<SkillState> Skills { get; set; } = [];
    public List<SkillState> TemporarySkills { get; set; } = [];
}

public sealed class SkillState
{
    public SkillId Id { get; set; } = null!;
    public int Level { get; set; }
}
