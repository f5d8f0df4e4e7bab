/*
 * Answers questions about owned heroes, their outfits and the current selection. There are two
 * selections: the one in the heroes' window, read through IViewCharacterSelectionProvider, and the
 * squad member, read through IHeroesSquadService. Conditions on the squad first make sure that it
 * is initialized, and a missing hero, card or unlocker gives a plain result instead of an error.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class HasCharacterCondition(ICharacterProvider characterProvider) : Condition<HasCharacterConditionConfig>
{
    public override bool Check() => characterProvider.GetObtained().Any(character => character.Id == Config.CharacterId);
}

public sealed class CharactersObtainedCountCondition(ICharacterProvider characterProvider)
    : Condition<CharactersObtainedCountConditionConfig>
{
    public override bool Check() => characterProvider.GetObtained().Count >= Config.Count;
}

public sealed class CharacterSkinIsUnlockedOrObtainedCondition(
    IContentService contentService,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider
) : Condition<CharacterSkinIsUnlockedOrObtainedConditionConfig>
{
    /// <summary>
    /// An outfit that is already owned passes without a look at the unlockers. If no unlocker
    /// exists for it, the comparison with true turns null into false.
    /// </summary>
    public override bool Check() =>
        contentService.HasUniqueContent(new CharacterSkinContent(Config.SkinId))
        || characterSkinUnlockerSetProvider.Get().FindUnlocker(Config.SkinId)?.CanUnlock() == true;
}

/// True when the player has found an outfit. Every hero comes with one, so there are then more outfits than heroes.
public sealed class HasNonDefaultSkinCondition(ICharacterSkinSetProvider characterSkinSetProvider, ICharacterProvider characterProvider)
    : Condition<HasNonDefaultSkinConditionConfig>
{
    /// <summary>
    /// Compares with all heroes, owned or not: with 12 heroes, 12 outfits give false and 13 give
    /// true.
    /// </summary>
    public override bool Check() => characterSkinSetProvider.Get().Skins.Count > characterProvider.GetAll().Count;
}

/// Checks the hero who is selected in the heroes' window, not the one in play.
public sealed class CharacterSelectedCondition(IViewCharacterSelectionProvider viewCharacterSelectionProvider)
    : Condition<CharacterSelectedConditionConfig>
{
    public override bool Check() => viewCharacterSelectionProvider.SelectedCharacterId == Config.CharacterId;
}

public sealed class CharacterSquadSelectedCondition(IHeroesSquadService heroesSquadService)
    : Condition<CharacterSquadSelectedConditionConfig>
{
    /// <summary>
    /// SelectedMember is read only after both flags are true; keep this order.
    /// </summary>
    public override bool Check() =>
        heroesSquadService is { IsInitialized: true, HasSelectedMember: true }
        && Config.CharacterIds.Contains(heroesSquadService.SelectedMember.CharacterId);
}

/// Checks a hero's place in the order in which the player got the heroes.
public sealed class CharacterSlotIndexSelectedCondition(
    ICharacterProvider characterProvider,
    IViewCharacterSelectionProvider viewCharacterSelectionProvider
) : Condition<CharacterSlotIndexSelectedConditionConfig>
{
    /// <summary>
    /// IsNonSelected reverses the answer. If the second hero is selected, the index is 1: slot 1
    /// passes normally, and with IsNonSelected the other slots pass instead. A selected hero who is
    /// not owned gives -1, which matches no real slot.
    /// </summary>
    public override bool Check() =>
        (
            characterProvider.GetObtained().ToList().FindIndex(hero => hero.Id == viewCharacterSelectionProvider.SelectedCharacterId)
            == Config.SlotIndex
        ) != Config.IsNonSelected;
}

public sealed class SelectedCharacterSlotObtainedCondition(
    IWindowModelsFactory windowModelsFactory,
    IViewCharacterSelectionProvider viewCharacterSelectionProvider
) : Condition<SelectedCharacterSlotObtainedConditionConfig>
{
    /// <summary>
    /// Reads the button of the selected hero's card in the window's model, so the answer follows
    /// what the window shows. The ids are compared as text. Without a matching card the result is
    /// false.
    /// </summary>
    public override bool Check() =>
        windowModelsFactory
            .Build<HeroesScreenViewModel>(asSingle: true)
            .CharacterSelectViewModel.Characters.FirstOrDefault(card =>
                card.CharacterId.Value == viewCharacterSelectionProvider.SelectedCharacterId?.ToString()
            )
            ?.ButtonType.Value == CharacterSelectButtonType.Obtain;
}

public sealed class CharacterSkinSelectedCondition(ICharacterProvider characterProvider, IHeroesSquadService heroesSquadService)
    : Condition<CharacterSkinSelectedConditionConfig>
{
    /// <summary>
    /// Concerns the outfit that the selected squad member wears now, not whether the outfit is
    /// owned.
    /// </summary>
    public override bool Check() =>
        heroesSquadService is { IsInitialized: true, HasSelectedMember: true }
        && characterProvider.Get(heroesSquadService.SelectedMember.CharacterId).CurrentSkin == Config.CharacterSkinId;
}

/// True when good deeds have earned an outfit that the player has not taken yet.
public sealed class CanObtainCharacterSkinGoalCondition(
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    IHeroesSquadService heroesSquadService,
    ICharacterSkinSetProvider characterSkinSetProvider
) : Condition<CanObtainCharacterSkinGoalConditionConfig>
{
    public override bool Check()
    {
        // Heroes outside the squad are ruled out before any outfit is examined.
        if (!heroesSquadService.Has(Config.CharacterId))
            return false;
        var unlockers = characterSkinUnlockerSetProvider.Get();
        // An outfit counts only if it is not owned, has a price of zero and has an unlocker of the
        // goal kind that can unlock now. One match is enough; outfits with a price are left out
        // even if their goal is reached.
        return characterSkinSetProvider
            .Get()
            .GetNotObtainedSkins(Config.CharacterId)
            .Any(skin => skin.Price.IsZero && unlockers.FindUnlocker(skin.Id) is CharacterSkinGoalUnlocker goal && goal.CanUnlock());
    }
}

internal static class SquadConditions
{
    /// <summary>
    /// Accepts null, so that callers can pass on the result of a search that found no hero. Members
    /// are read only once the squad is initialized.
    /// </summary>
    public static bool Has(this IHeroesSquadService squad, CharacterId? hero) =>
        squad.IsInitialized && squad.Members.Any(member => member.CharacterId == hero);
}
