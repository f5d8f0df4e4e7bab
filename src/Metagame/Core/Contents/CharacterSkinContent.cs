/*
 * Grants an outfit, identified by its skin id.
 */
namespace Korrin.Common.Metagame.Core;

/// An outfit.
public sealed class CharacterSkinContent(CharacterSkinId characterSkinId) : IUniqueContent
{
    public CharacterSkinId CharacterSkinId { get; private set; } = characterSkinId.NotEmpty();

    /// <summary>
    /// A progression reward for the same outfit does not match, being another type.
    /// </summary>
    public bool IsMatch(IContent? other) => other is CharacterSkinContent content && content.CharacterSkinId == CharacterSkinId;

    public IContent Clone() => new CharacterSkinContent(CharacterSkinId);
}
