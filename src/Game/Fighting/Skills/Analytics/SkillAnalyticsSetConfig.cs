/*
 * Ties the triggers of each hero to analytics numbers. A key pair's EventType says which of its
 * key fields is compared, and IsFor does this for the two kinds that are recognised by a string.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The analytics numbers under which skill uses are counted, for each hero.
public sealed class SkillAnalyticsSetConfig : Asset
{
    public IReadOnlyList<SkillAnalyticsConfig> Characters { get; init; } = [];

    /// <summary>
    /// If a hero is listed twice, the first entry is used; a hero who is not listed gives null.
    /// </summary>
    public SkillAnalyticsConfig? Find(CharacterId characterId) => Characters.FirstOrDefault(config => config.CharacterId == characterId);
}

public sealed record SkillAnalyticsConfig
{
    public CharacterId CharacterId { get; init; } = new();

    /// The first that fits counts.
    public IReadOnlyList<SkillAnalyticsKeyPair> AnalyticsSkills { get; init; } = [];
    public IReadOnlyList<string> ExcludedSkillsByModelId { get; init; } = [];
}

public enum SkillAnalyticsKeyPairType
{
    SkillId = 0,
    SkillModelId = 1,
    MovementStateType = 2,
    CustomEvent = 3,
}

public sealed record SkillAnalyticsKeyPair
{
    public SkillAnalyticsKeyPairType EventType { get; init; }
    public string SkillModelId { get; init; } = "";
    public SkillId SkillId { get; init; } = new();

    /// The name of the state's class.
    public string MovementStateType { get; init; } = "";
    public CustomAnalyticsSkillEventType CustomAnalyticsSkillEventType { get; init; }
    public int AnalyticsId { get; init; }

    /// <summary>
    /// Only the field that EventType names is compared: a pair of kind SkillModelId with "slash"
    /// fits the key "slash", whatever its SkillId holds. Pairs for movement states and custom
    /// events give false for any string.
    /// </summary>
    public bool IsFor(string skill) =>
        EventType switch
        {
            SkillAnalyticsKeyPairType.SkillId => SkillId == new SkillId(skill),
            SkillAnalyticsKeyPairType.SkillModelId => SkillModelId == skill,
            _ => false,
        };
}
