/*
 * Answers configured questions about the player's characters and outfits, for use wherever
 * conditions are checked. Each class reads its limits from Config and asks its providers anew on
 * every Check, so no result is kept.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class HasCharacterCondition(ICharacterProvider characterProvider) : Condition<HasCharacterConditionConfig>
{
    public override bool Check() => characterProvider.GetObtained().Any(character => character.Id == Config.CharacterId);
}

public sealed class CharactersObtainedCountCondition(ICharacterProvider characterProvider) : Condition<CharactersObtainedCountConditionConfig>
{
    /// <summary>
    /// Reaching the count is enough: with Count 3, three characters pass and two fail.
    /// </summary>
    public override bool Check() => characterProvider.GetObtained().Count >= Config.Count;
}

public sealed class CharacterSkinIsUnlockedOrObtainedCondition(
    IContentService contentService, ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider) : Condition<CharacterSkinIsUnlockedOrObtainedConditionConfig>
{
    /// <summary>
    /// The unlocker is asked only if the outfit is not owned yet; an outfit without an unlocker
    /// counts as locked.
    /// </summary>
    public override bool Check() => contentService.HasUniqueContent(new CharacterSkinContent(Config.SkinId))
        || characterSkinUnlockerSetProvider.Get().FindUnlocker(Config.SkinId)?.CanUnlock() == true;
}

/// Every hero comes with one outfit; who has more outfits than there are heroes has found another.
public sealed class HasNonDefaultSkinCondition(
    ICharacterSkinSetProvider characterSkinSetProvider, ICharacterProvider characterProvider) : Condition<HasNonDefaultSkinConditionConfig>
{
    public override bool Check() => characterSkinSetProvider.Get().Skins.Count > characterProvider.GetAll().Count;
}
