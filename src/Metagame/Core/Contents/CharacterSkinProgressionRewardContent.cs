/*
 * Represents an outfit's progression reward, kept apart from the outfit itself by its type.
 */
namespace Korrin.Common.Metagame.Core;

/// The right to an outfit, earned by progress.
public sealed class CharacterSkinProgressionRewardContent(CharacterSkinId characterSkinId) : IUniqueContent
{
    public CharacterSkinId CharacterSkinId { get; private set; } = characterSkinId.NotEmpty();

    /// <summary>
    /// A CharacterSkinContent with the same id does not match.
    /// </summary>
    public bool IsMatch(IContent? other) =>
        other is CharacterSkinProgressionRewardContent content && content.CharacterSkinId == CharacterSkinId;

    public IContent Clone() => new CharacterSkinProgressionRewardContent(CharacterSkinId);
}
