/*
 * Grants a skill at a given level; two grants match by skill id, whatever their levels.
 */
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Core;

public sealed class SkillContent : IUniqueContent
{
    [JsonConstructor]
    public SkillContent() { }

    public SkillContent(SkillId skillId, int level)
    {
        SkillId = skillId.NotEmpty();
        Level = level;
    }

    /// <summary>
    /// Null after the parameterless constructor until something sets it, despite the non-nullable
    /// type.
    /// </summary>
    public SkillId SkillId { get; private set; } = null!;
    public int Level { get; private set; }

    public bool IsMatch(IContent? other) => other is SkillContent content && content.SkillId == SkillId;

    public IContent Clone() => new SkillContent(SkillId, Level);
}
