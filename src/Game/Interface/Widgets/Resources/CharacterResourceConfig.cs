/*
 * Answers which resource belongs to a hero, from an asset that holds one default and a list of
 * exceptions.
 */
namespace Korrin.UI;

/// Which resource the heroes screen shows for a hero.
public sealed class CharacterResourceConfig : Asset
{
    public ResourceType DefaultResourceType { get; init; }
    public List<CharacterResource> Overrides { get; init; } = [];
}

public sealed record CharacterResource(CharacterId CharacterId, ResourceType ResourceType);

public enum ResourceType
{
    Cash,
    Toxin,
}

public interface ICharacterResourceConfiguration
{
    ResourceType GetResource(CharacterId characterId);
}

public sealed class CharacterResourceConfiguration(CharacterResourceConfig config) : ICharacterResourceConfiguration
{
    /// <summary>
    /// Find gives null for a hero without an entry, which leads to the default. If a hero has two
    /// entries, the first wins.
    /// </summary>
    public ResourceType GetResource(CharacterId characterId) =>
        config.Overrides.Find(entry => entry.CharacterId == characterId)?.ResourceType ?? config.DefaultResourceType;
}
