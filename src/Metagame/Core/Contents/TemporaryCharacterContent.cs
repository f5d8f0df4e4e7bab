/*
 * Lends a hero at a given level, matching on the hero alone.
 */
namespace Korrin.Common.Metagame.Core;

/// A hero on loan.
public sealed class TemporaryCharacterContent(CharacterId characterId, int level) : IUniqueContent
{
    public CharacterId CharacterId { get; private set; } = characterId.NotEmpty();
    public int Level { get; private set; } = level;

    /// <summary>
    /// A CharacterContent for the same hero does not match.
    /// </summary>
    public bool IsMatch(IContent? other) => other is TemporaryCharacterContent content && content.CharacterId == CharacterId;

    public IContent Clone() => new TemporaryCharacterContent(CharacterId, Level);
}
