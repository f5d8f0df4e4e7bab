namespace Korrin.Common.Metagame.Core;

/// A skill that is picked for the player.
public sealed class CharacterRandomSkillContent : IUniqueContent
{
    public bool IsMatch(IContent? other) => other is CharacterRandomSkillContent;

    public IContent Clone() => new CharacterRandomSkillContent();
}
