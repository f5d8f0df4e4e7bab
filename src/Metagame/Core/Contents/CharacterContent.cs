/*
 * Grants a hero at a given level, identified by the hero alone.
 */
namespace Korrin.Common.Metagame.Core;

/// A hero who comes to stay.
public sealed class CharacterContent(CharacterId characterId, int level) : IUniqueContent
{
    public CharacterId CharacterId { get; private set; } = characterId.NotEmpty();
    public int Level { get; private set; } = level;

    /// <summary>
    /// Level is ignored: the same hero at levels 1 and 5 matches.
    /// </summary>
    public bool IsMatch(IContent? other) => other is CharacterContent content && content.CharacterId == CharacterId;

    public IContent Clone() => new CharacterContent(CharacterId, Level);
}
