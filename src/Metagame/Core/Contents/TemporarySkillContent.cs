/*
 * Lends a skill at a given level, matching by skill id and never with a permanent SkillContent.
 */
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Core;

/// A skill on loan.
public sealed class TemporarySkillContent : IUniqueContent
{
    [JsonConstructor]
    public TemporarySkillContent() { }

    public TemporarySkillContent(SkillId skillId, int level)
    {
        SkillId = skillId.NotEmpty();
        Level = level;
    }

    /// <summary>
    /// The parameterless constructor leaves this default id and level 1, where SkillContent starts
    /// from null and 0.
    /// </summary>
    public SkillId SkillId { get; private set; } = new();
    public int Level { get; private set; } = 1;

    public bool IsMatch(IContent? other) => other is TemporarySkillContent content && content.SkillId == SkillId;

    public IContent Clone() => new TemporarySkillContent(SkillId, Level);
}
