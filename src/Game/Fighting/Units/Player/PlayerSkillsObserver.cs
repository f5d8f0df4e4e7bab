/*
 * Translates skill and gadget signals into changes of the hero's active and passive skills. A
 * skill id and level go through the decoder for the hero's preset, which yields the models that
 * are added to or removed from the combat manager. Without a hero, a dictionary or a matching
 * decoder nothing is changed.
 */
namespace Korrin.Units;

/// Updates the hero at once when the player has learnt skills or equipped items in the menus.
public sealed class PlayerSkillsObserver(
    ISignalBus signalBus,
    IPlayerProvider playerProvider,
    ICharacterProvider characterProvider,
    IGadgetProvider gadgetProvider,
    ISkillProvider skillProvider,
    IConfigProviderService configProviderService
) : INeedInitialize
{
    private readonly UnitsSkillsDictionary? _skillsDictionary = configProviderService.Get<UnitsSkillsDictionary>();

    /// <summary>
    /// Evaluated at each use, so a signal always affects the hero in play at that moment.
    /// </summary>
    private ICombatManager? Combat => playerProvider is { IsUnitExist: true, Unit: { } player } ? player.CombatManager : null;

    public void Initialize()
    {
        signalBus.Subscribe<CharacterSkillObtainedSignal>(signal => ActivateSkill(signal.SkillId, signal.SkillLevel));
        signalBus.Subscribe<GadgetSkillObtainedSignal>(OnGadgetSkillObtained);
        signalBus.Subscribe<GadgetEquippedSignal>(signal => ForEachSkill(signal.GadgetId, ActivateSkill));
        signalBus.Subscribe<GadgetUnequippedSignal>(signal => ForEachSkill(signal.GadgetId, DeactivateSkill));
        signalBus.Subscribe<SkillsRemovedSignal>(signal => DeactivateSkills(signal.RemovedSkills));
    }

    /// <summary>
    /// A skill of a gadget that is not equipped is not activated here. It follows with
    /// GadgetEquippedSignal, which activates all obtained skills of the gadget.
    /// </summary>
    private void OnGadgetSkillObtained(GadgetSkillObtainedSignal signal)
    {
        if (
            gadgetProvider.Find(signal.SkillId) is { } gadget
            && characterProvider.Find(gadget.Id)?.GadgetSet.IsGadgetEquipped(gadget.Id) == true
        )
            ActivateSkill(signal.SkillId, signal.SkillLevel);
    }

    private void ForEachSkill(GadgetId gadgetId, Action<SkillId, int> action)
    {
        if (gadgetProvider.Find(gadgetId) is null)
            return;
        foreach (var skill in skillProvider.GetAllObtainedSkills(gadgetId))
            action(skill.Id, skill.Level);
    }

    private void ActivateSkill(SkillId skillId, int level)
    {
        if (Combat is not { } combat || _skillsDictionary?.GetDecoder(playerProvider.Unit!.Stats.Preset)?.Decoder is not { } decoder)
            return;
        // One skill id can yield several models, passive and active ones alike, so both lists are
        // handled.
        foreach (var model in decoder.GetPassiveSkills(skillId, level))
            combat.PassiveSkills?.Add(model);
        foreach (var model in decoder.GetActiveSkills(skillId, level))
            combat.ActiveSkills?.Add(model);
    }

    /// <summary>
    /// Has the signature that ForEachSkill expects, and fixes removeCompletely to false for gadgets
    /// that are merely taken off.
    /// </summary>
    private void DeactivateSkill(SkillId skillId, int level) => Deactivate(skillId, level, removeCompletely: false);

    private void DeactivateSkills(IReadOnlyList<SkillId> skillIds)
    {
        if (Combat is null)
            return;
        // The signal brings ids without levels, so the models are looked up with level 1.
        foreach (var skillId in skillIds)
            Deactivate(skillId, 1, removeCompletely: true);
        // Fired once after the whole list, so listeners see the final set of skills.
        signalBus.Fire(new PlayerSkillsUpdatedSignal());
    }

    private void Deactivate(SkillId skillId, int level, bool removeCompletely)
    {
        if (Combat is not { } combat || _skillsDictionary?.GetDecoder(playerProvider.Unit!.Stats.Preset)?.Decoder is not { } decoder)
            return;
        foreach (var model in decoder.GetPassiveSkills(skillId, level))
            combat.PassiveSkills?.Remove(model);
        // Only active skills distinguish complete removal; passive ones are removed the same way
        // in both cases.
        foreach (var model in decoder.GetActiveSkills(skillId, level))
            combat.ActiveSkills?.Remove(model, removeCompletely);
    }
}
