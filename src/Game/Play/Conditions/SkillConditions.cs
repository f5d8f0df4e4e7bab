/*
 * Answers questions about skills and gadgets: whether they are owned, affordable, equipped,
 * selected or usable now. Questions about ownership go to the services and providers, the selected
 * skill comes from the model of the heroes' window, and the active skills come from the player's
 * unit through FindSkill. Searches that find nothing give null, which the conditions turn into
 * false.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session.Conditions;

public sealed class HasSkillCondition(ICharacterSkillService characterSkillService, IGadgetSkillService gadgetSkillService)
    : Condition<HasSkillConditionConfig>
{
    /// <summary>
    /// An id may belong to a hero's skill or to a gadget's skill, so both services are asked.
    /// </summary>
    public override bool Check() => characterSkillService.IsObtained(Config.SkillId) || gadgetSkillService.IsObtained(Config.SkillId);
}

public sealed class IsGadgetEquippedCondition(ICharacterProvider characterProvider) : Condition<IsGadgetEquippedConditionConfig>
{
    /// <summary>
    /// Finds the hero by the gadget first, then asks that hero's set; without a hero the result is
    /// false.
    /// </summary>
    public override bool Check() => characterProvider.Find(Config.GadgetId)?.GadgetSet.IsGadgetEquipped(Config.GadgetId) == true;
}

public sealed class CheckButtonStateCondition(IInputManager inputManager) : Condition<CheckButtonStateConfig>
{
    /// <summary>
    /// The configuration holds the state as a number, so changing the values of the enum changes
    /// what existing configurations mean.
    /// </summary>
    public override bool Check() => (int)inputManager.States.GetActionState(Config.InputName).State == Config.ButtonState;
}

/// True when the player can pay for a skill and has its hero.
public sealed class CanLevelUpSkillCondition(
    ICharacterSkillService characterSkillService,
    IGadgetSkillService gadgetSkillService,
    ICharacterProvider characterProvider,
    IHeroesSquadService heroesSquadService,
    IGadgetProvider gadgetProvider
) : Condition<CanLevelUpSkillConditionConfig>
{
    /// <summary>
    /// The id does not tell which kind of skill it is, so both ways are tried, the hero's first.
    /// </summary>
    public override bool Check() => CanHeroLearn() || CanGadgetLearn();

    /// <summary>
    /// If no hero is found for the skill, null goes to Has.
    /// </summary>
    private bool CanHeroLearn() =>
        characterSkillService.CanObtain(Config.SkillId, isForFree: false)
        && heroesSquadService.Has(characterProvider.Find(Config.SkillId)?.Id);

    /// <summary>
    /// Takes one step more than for heroes: from the skill to its gadget, and from the gadget to
    /// the hero who must be in the squad.
    /// </summary>
    private bool CanGadgetLearn() =>
        gadgetProvider.Find(Config.SkillId) is { } gadget
        && gadgetSkillService.CanObtain(Config.SkillId, isForFree: false)
        && heroesSquadService.Has(characterProvider.Find(gadget.Id)?.Id);
}

/// Checks the skill that is selected in the heroes' window, on the page for heroes or for gadgets.
public sealed class SkillSlotSelectedCondition(IWindowModelsFactory windowModelsFactory) : Condition<SkillSlotSelectedConditionConfig>
{
    public override bool Check()
    {
        var screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        // The gadget page is consulted only if nothing is selected on the hero page, so a
        // selection there takes precedence. With no selection on either, null is compared with the
        // id and the result is false.
        return (
                Chosen(screen.CharacterSkillTreeViewModel) ?? Chosen(screen.GadgetSelectViewModel.GadgetUpgradeViewModel.SkillTreeViewModel)
            ) == Config.SkillId.ToString();
    }

    /// <summary>
    /// Flattens the tiers and takes the first selected skill in their order, or null if there is
    /// none.
    /// </summary>
    private static string? Chosen(SkillTreeViewModel tree) =>
        tree.Skills.SelectMany(tier => tier).FirstOrDefault(skill => skill.IsSelected.Value)?.SkillId.Value;
}

public sealed class CanGadgetEquipCondition(
    IGadgetService gadgetService,
    IGadgetConfiguration gadgetConfiguration,
    IHeroesSquadService heroesSquadService
) : Condition<CanGadgetEquipConditionConfig>
{
    /// <summary>
    /// Takes the hero from the gadget configuration, and requires both the hero in the squad and
    /// the gadget to be owned.
    /// </summary>
    public override bool Check() =>
        heroesSquadService.Has(gadgetConfiguration.GetCharacter(Config.GadgetId)) && gadgetService.IsGadgetObtained(Config.GadgetId);
}

public sealed class GadgetSlotSelectedCondition(IViewGadgetSelectionProvider viewGadgetSelectionProvider)
    : Condition<GadgetSlotSelectedConditionConfig>
{
    public override bool Check() => viewGadgetSelectionProvider.SelectedGadgetId == Config.GadgetId;
}

public sealed class IsActiveSkillAvailable(IPlayerProvider playerProvider) : Condition<IsActiveSkillAvailableConfig>
{
    public override bool Check()
    {
        if (playerProvider.FindSkill(Config.SkillKey) is not { } skill)
            return false;
        // Availability is asked for with no button state, and both branches below require it.
        var isAvailable = skill.IsAvailable(skill.Family, ButtonState.None);
        // Only the first found target counts. If it exists, it must have none of the excluded
        // attributes, even when no target is required. If there is none, or it no longer exists,
        // the skill passes only when a target is not required.
        return skill.FoundTargets is [{ IsExist: true } target, ..]
            ? isAvailable && !Config.ExcludeUnitAttributes.Exists(name => target.HasAttribute(new(name)))
            : isAvailable && !Config.IsUnitTargetRequired;
    }
}

public sealed class IsActiveSkillRunning(IPlayerProvider playerProvider) : Condition<IsActiveSkillRunningConfig>
{
    /// <summary>
    /// A skill that is not found has no status and so does not count as running.
    /// </summary>
    public override bool Check() => playerProvider.FindSkill(Config.SkillKey)?.Status == SkillStatus.Running;
}

public sealed class IsActiveSkillUsed(IPlayerProvider playerProvider) : Condition<IsActiveSkillUsedConfig>
{
    public override bool Check() => playerProvider.FindSkill(Config.SkillKey)?.IsUsed() == true;
}

file static class PlayerSkills
{
    /// <summary>
    /// Null if the unit does not exist or has no active skills. The unit is checked first because
    /// the rest of the chain reads from it.
    /// </summary>
    public static IActiveSkill? FindSkill(this IPlayerProvider player, string key) =>
        player.IsUnitExist ? player.Unit!.CombatManager.ActiveSkills?.Get(key) : null;
}
