/*
 * Turns each kind of reward content into changes of the game, and answers whether unique content
 * is owned already. Both ApplyContent methods go through TryApplyContent, which sends a content to
 * the helper or service for its type; that tells whether the grant was new, and false becomes null
 * for the caller. Signals announce what happened. Gadgets may arrive before their hero: AddGadget
 * then parks them in WaitingGadgets, and AddHero passes them on through HandOver. A new kind of
 * content needs an arm in TryApplyContent, and in HasUniqueContent if it is unique.
 */
namespace Korrin.Common.Metagame.Entities;

public sealed class ContentModel(
    IResourceModel resourceModel,
    ICharacterPrioritizedSkillsModel characterPrioritizedSkillsModel,
    ICharacterSkillTreeModel characterSkillTreeModel,
    ICharacterSetFactory characterSetFactory,
    ICharacterProvider characterProvider,
    ISignalObserver signalObserver,
    IGameMetricWriter gameMetricWriter,
    ICharacterSkinConfiguration characterSkinConfiguration,
    ICharacterSkillConfiguration characterSkillConfiguration,
    IGadgetSkillConfiguration gadgetSkillConfiguration,
    IGadgetConfiguration gadgetConfiguration,
    ICharacterSkinSetProvider characterSkinSetProvider,
    ICharacterSkinUnlockerSetProvider characterSkinUnlockerSetProvider,
    ISkillProvider skillProvider,
    ISkillSetProvider skillSetProvider,
    IResourceFlowMediator resourceFlowMediator,
    IEquipmentService equipmentService,
    IMountsStorageService mountsStorageService
) : IContentModel
{
    public bool HasUniqueContent(Game game, IUniqueContent uniqueContent)
    {
        AssertUtils.NotNull(game, nameof(game));
        AssertUtils.NotNull(uniqueContent, nameof(uniqueContent));
        // A random skill counts as owned when no skill is left to choose. For a gadget, the
        // waiting list is asked only when no permanent hero can keep it, since a plain false from
        // HasGadget does not trigger the fallback.
        return uniqueContent switch
        {
            SkillContent content => skillProvider.Find(content.SkillId) is { IsObtained: true },
            TemporarySkillContent content => skillProvider.Find(content.SkillId) is { IsObtained: true },
            CharacterRandomSkillContent => !characterPrioritizedSkillsModel.HasAvailableSkill,
            CharacterContent content => Heroes(game).HasNotTemporaryCharacter(content.CharacterId),
            TemporaryCharacterContent content => Heroes(game).HasCharacter(content.CharacterId),
            GadgetContent content => OwnerOf(game, content.GadgetId)?.GadgetSet.HasGadget(content.GadgetId)
                ?? game.State.CharacterSet.WaitingGadgets.Contains(content.GadgetId),
            CharacterSkinContent content => characterSkinSetProvider.Get().HasSkin(content.CharacterSkinId),
            CharacterSkinProgressionRewardContent content => characterSkinSetProvider.Get().HasSkin(content.CharacterSkinId),
            EquipmentContent content => equipmentService.HasEquipment(content.EquipmentId),
            MountContent content => mountsStorageService.HasMount(content.MountId),
            _ => throw Unknown(uniqueContent),
        };
    }

    public IReadOnlyList<IContent> ApplyContent(Game game, IEnumerable<IContent> contents)
    {
        AssertUtils.NotNull(contents, nameof(contents));
        // The spread runs the filter at once, so the contents are granted here, in order, and not
        // when the caller reads the list. If one throws, those before it stay granted.
        return [.. contents.Where(content => TryApplyContent(game, content) is not null)];
    }

    public IContent? ApplyContent(Game game, IContent content, ResourceTransactionData data)
    {
        // Refused before anything is granted, so this method neither applies these two nor books a
        // receipt for them.
        if (content is HealCharacterContent or EmptyContent)
            throw Unknown(content);
        if (TryApplyContent(game, content) is null)
            return null;
        resourceFlowMediator.RecordReceipt(content, data);
        return content;
    }

    public IContent? TryApplyContent(Game game, IContent content)
    {
        AssertUtils.NotNull(game, nameof(game));
        AssertUtils.NotNull(content, nameof(content));
        // Handled apart from the switch, because the caller must get the skill that was drawn and
        // not the random content.
        if (content is CharacterRandomSkillContent)
        {
            var skill =
                SkillOfLuck(game) ?? throw new InvalidOperationException("Can't add random skill to character. No skills available.");
            AddSkill(skill.Id, 1);
            return new SkillContent(skill.Id, skillProvider.Get(skill.Id).Level);
        }

        // Each arm does its grant as a side effect and yields whether it was new. Tell and Count
        // yield true, so heals and progression rewards are passed back as granted each time.
        var isNew = content switch
        {
            HealCharacterContent heal => Tell(new HealCurrentCharacterSignal(heal.AdditionalNormalizedHeal)),
            ResourceContent resource => AddResource(game, resource.Resource),
            SkillContent skill => AddSkill(skill.SkillId, skill.Level),
            TemporarySkillContent skill => skillSetProvider.Get().AddTemporarySkill(skill.SkillId, skill.Level)
                && Tell(new CharacterSkillObtainedSignal(skill.SkillId, skill.Level)),
            CharacterContent hero => AddHero(game, hero),
            TemporaryCharacterContent hero => LendHero(game, hero),
            GadgetContent gadget => AddGadget(game, gadget),
            CharacterSkinContent skin => AddSkin(skin.CharacterSkinId),
            CharacterSkinProgressionRewardContent reward => Count(
                new CharacterSkinProgressionRewardCollectedMetric(reward.CharacterSkinId)
            ),
            EquipmentContent equipment => equipmentService.TryAddEquipment(equipment.EquipmentId, equipment.EquipImmediately),
            MountContent mount => mountsStorageService.TryObtain(mount.MountId),
            EmptyContent => true,
            _ => throw Unknown(content),
        };
        return isNew ? content : null;
    }

    private CharacterSet Heroes(Game game) => characterSetFactory.Create(game.State.CharacterSet);

    private Skill? SkillOfLuck(Game game) =>
        characterPrioritizedSkillsModel.GetAvailablePrioritizedSkills(Heroes(game), 1).FirstOrDefault();

    private bool AddResource(Game game, IResource resource)
    {
        resourceModel.AddResource(game.Inventory, resource);
        return true;
    }

    private bool AddSkill(SkillId id, int level)
    {
        // A skill learnt already gives false and no signal, though its level may still rise: owned
        // at level 2 and granted at 5, it ends at 5.
        if (!skillSetProvider.Get().AddSkill(id, level))
            return false;
        // The signal depends on who can learn the skill. With no owner in either configuration,
        // the skill is kept without a signal.
        if (characterSkillConfiguration.TryGetOwnerId(id, out _))
            signalObserver.Fire(new CharacterSkillObtainedSignal(id, level));
        else if (gadgetSkillConfiguration.TryGetOwnerId(id, out _))
            signalObserver.Fire(new GadgetSkillObtainedSignal(id, level));
        return true;
    }

    private bool AddHero(Game game, CharacterContent content)
    {
        var heroes = Heroes(game);
        // A hero who is only lent passes this check and can thus become a permanent one.
        if (heroes.HasNotTemporaryCharacter(content.CharacterId))
            return false;
        var hero = heroes.AddCharacter(content.CharacterId, content.Level);
        characterSkillTreeModel.RemoveSkillTree(hero.Id);
        HandOver(game, hero);
        return Tell(new CharacterObtainedSignal(hero.Id, hero.Level));
    }

    /// Hands over gadgets that were won before the hero joined. A gadget is equipped at once if its slot is free.
    private void HandOver(Game game, Character hero)
    {
        var waiting = game.State.CharacterSet.WaitingGadgets;
        // Walks the configured gadgets of the hero, filtered by the waiting list, so entries can
        // be taken off that list during the loop.
        foreach (var gadget in gadgetConfiguration.GetCharacterGadgets(hero.Id).Where(waiting.Contains))
        {
            waiting.Remove(gadget);
            // The hero is permanent by now, so AddGadget finds an owner and does not park the
            // gadget again. Equipping is left to the steps below, which do not displace a gadget
            // already worn.
            AddGadget(game, new(gadget, equipImmediately: false));
            if (!hero.GadgetSet.CanEquipGadget(gadget))
                continue;
            hero.GadgetSet.EquipGadget(gadget);
            signalObserver.Fire(new GadgetEquippedSignal(gadget));
        }
    }

    /// <summary>
    /// The signal goes out even when the set reports nothing new, while the caller then gets null.
    /// </summary>
    private bool LendHero(Game game, TemporaryCharacterContent content)
    {
        var isNew = Heroes(game).AddTemporaryCharacter(content.CharacterId, content.Level);
        signalObserver.Fire(new TemporaryCharacterObtainedSignal(content.CharacterId, content.Level));
        return isNew;
    }

    /// The hero who keeps a gadget. Lent heroes are passed over, because they leave with everything they have.
    private Character? OwnerOf(Game game, GadgetId gadget) =>
        Heroes(game).FindNotTemporaryCharacter(gadgetConfiguration.GetCharacter(gadget));

    private bool AddGadget(Game game, GadgetContent content)
    {
        // Without a permanent hero the gadget waits and EquipImmediately has no effect; HandOver
        // decides on equipping later.
        if (OwnerOf(game, content.GadgetId)?.GadgetSet is not { } gadgets)
        {
            var waiting = game.State.CharacterSet.WaitingGadgets;
            if (waiting.Contains(content.GadgetId))
                return false;
            waiting.Add(content.GadgetId);
            return Tell(new GadgetObtainedSignal(content.GadgetId));
        }
        var isNew = gadgets.AddGadget(content.GadgetId);
        signalObserver.Fire(new GadgetObtainedSignal(content.GadgetId));
        if (!content.EquipImmediately)
            return isNew;
        // Takes off what is worn from the gadget's family first. The gadget is in the set by now,
        // so FindGadget has a result. A gadget that was owned before also gets here and is
        // equipped, although the caller then receives null.
        if (gadgets.TryUnequipGadget(gadgets.FindGadget(content.GadgetId)!.FamilyId, out var before))
            signalObserver.Fire(new GadgetUnequippedSignal(before!));
        gadgets.EquipGadget(content.GadgetId);
        signalObserver.Fire(new GadgetEquippedSignal(content.GadgetId));
        return isNew;
    }

    /// Gives the player an outfit. A hero whom they do not have yet puts it on later.
    private bool AddSkin(CharacterSkinId id)
    {
        var skins = characterSkinSetProvider.Get();
        if (skins.HasSkin(id))
            return false;
        skins.AddSkin(id);
        signalObserver.Fire(new CharacterSkinObtainedSignal(id, characterSkinConfiguration.GetCharacter(id)));
        if (characterProvider.Find(id) is { } hero)
        {
            hero.SelectSkin(id);
            signalObserver.Fire(new CharacterSkinSelectedSignal(id));
        }
        // The outfit has been added by now in either case. False, and so null for the caller, only
        // means that its unlocker says it can be unlocked; with no unlocker the result is true.
        return characterSkinUnlockerSetProvider.Get().FindUnlocker(id)?.CanUnlock() != true;
    }

    private bool Tell<TSignal>(TSignal signal)
    {
        signalObserver.Fire(signal);
        return true;
    }

    private bool Count(IGameMetric metric)
    {
        gameMetricWriter.WriteMetric(metric);
        return true;
    }

    private static NotImplementedException Unknown(IContent content) => new($"The content type {content.GetType().Name} is not supported");
}
