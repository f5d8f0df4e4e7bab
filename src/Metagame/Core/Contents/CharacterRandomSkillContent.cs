namespace Korrin.Common.Metagame.Core;

/// A skill that is chosen for the player at random.
public sealed class CharacterRandomSkillContent : IUniqueContent
{
    public bool IsMatch(IContent? other) => other is CharacterRandomSkillContent;

    public IContent Clone() => new CharacterRandomSkillContent();
}
