namespace Korrin.Infrastructure;

/// Repairs a saved game that names things unknown to this version, such as an outfit of a newer one. Most unknown names do no harm and
/// stay; where the game needs a valid one, the first known takes its place.
public sealed class SavedGameMender(
    ICharacterConfiguration heroes,
    ICharacterSkillConfiguration skills,
    IGadgetSkillConfiguration gadgetSkills,
    IGadgetConfiguration gadgets,
    ICharacterUnlockConfiguration trust,
    IEquipmentConfiguration equipment,
    IDistrictConfiguration districts,
    MainQuestsDatabase story,
    SideQuestsDatabase jobs,
    PetSetConfiguration pets,
    IBattlePassSequenceConfiguration logbook,
    ISkillSetProvider skillSets,
    IContentService contentService,
    SavedCalendar calendar,
    SaveTroubles troubles
)
{
    public void Mend(GameState state)
    {
        // The last session may have ended in the middle of another hero's turn.
        state.CharacterSet.SelectedCharacter = state.CharacterSet.OwnCharacter ?? state.CharacterSet.SelectedCharacter;
        state.CharacterSet.OwnCharacter = null;
        if (MendAll(state))
        {
            Preferences.KeepCopy(); // keeps the old save, which is still unchanged
            troubles.Add(SaveTrouble.LeftOut);
        }
        TeachBasics(state);
        GiveLostGadgets(state);
        PutHatOn(state.Inventory.Equipment);
        calendar.BringBack(state);
    }

    private bool MendAll(GameState state)
    {
        var outfits = heroes.GetAllCharacters().SelectMany(heroes.GetAllSkins).Select(outfit => outfit.Id).ToHashSet();
        var known = districts.GetAllDistrictIds();
        var isMended = state.SkinSet.Skins.RemoveAll(outfit => !outfits.Contains(outfit.Id)) > 0;
        isMended |= state.DistrictSet.Districts.RemoveAll(district => !known.Contains(district.DistrictId)) > 0;

        isMended |= state.Pets.Creatures.RemoveAll(pet => !pets.Has(pet.PetId) || pet.CurrentStage < 0) > 0;
        isMended |= MendQuests(state.MainQuestSetProgress, story);
        isMended |= MendQuests(state.SideQuestSetProgress, jobs);

        isMended |= MendSkills(state.SkillSet.Skills, skills) | MendSkills(state.SkillSet.Skills, gadgetSkills);
        foreach (var hero in state.CharacterSet.Characters.Where(hero => heroes.IsExists(hero.Id)))
        {
            isMended |= Bound(hero.Level, heroes.GetMaxLevel(hero.Id), level => hero.Level = level);
            isMended |= Dress(hero, state.SkinSet.Skins);
            isMended |= MendGadgets(hero);
        }
        return isMended | MendTrust(state.CharacterUnlock) | ChooseHero(state);
    }

    /// Teaches heroes the skills that all of them start with, where a later version has added some or the save has lost some.
    private void TeachBasics(GameState state)
    {
        var learnt = skillSets.Get();
        foreach (var hero in state.CharacterSet.Characters.Where(hero => heroes.IsExists(hero.Id)))
        foreach (var skill in heroes.GetDefaultSkills(hero.Id))
            learnt.AddSkill(skill, 1);
    }

    /// Gives gadgets that earlier versions gave only to players who had met the gadget's hero.
    private void GiveLostGadgets(GameState state)
    {
        var missions = state.MainQuestSetProgress.MissionChainSetProgress.SelectMany(chain =>
            story.TryFind(chain.ChainId, out var known) ? known.Missions.Take(chain.CompletedMissionsAmount) : []
        );
        var sequences = logbook.GetAllSequenceIds();
        var pages = state
            .BattlePassState.BattlePassSequences.Where(sequence => sequences.Contains(sequence.BattlePassSequenceId))
            .SelectMany(sequence =>
                logbook
                    .Get(sequence.BattlePassSequenceId)
                    .BattlePassSet.Where(page => sequence.CollectedRewardsLog.Exists(entry => entry.RewardLevel == page.Level))
            );
        var earned = missions
            .SelectMany(mission => mission.Reward.GetContent())
            .Concat(pages.Select(page => page.MainRewardContent.Content));
        foreach (var gadget in earned.OfType<GadgetContent>().Where(gadget => !contentService.HasUniqueContent(gadget)).ToList())
            contentService.TryApplyContent(gadget);
    }

    /// In earlier versions a hat could be taken off.
    private void PutHatOn(EquipmentState worn)
    {
        var hats = equipment.GetFamily(EquipmentFamilyId.Hat).Select(hat => hat.Id).ToHashSet();
        if ((worn.ActiveHat is null || !hats.Contains(worn.ActiveHat)) && worn.EquipmentSet.FindLast(hats.Contains) is { } last)
            worn.ActiveHat = last;
    }

    private static bool MendSkills(List<SkillState> learnt, ISkillConfigurationBase known)
    {
        var isMended = false;
        foreach (var skill in learnt.Where(skill => known.IsExists(skill.Id)))
            isMended |= Bound(skill.Level, known.GetMaxLevel(skill.Id), level => skill.Level = level);
        return isMended;
    }

    private bool MendGadgets(CharacterState hero)
    {
        var known = gadgets.GetCharacterGadgets(hero.Id);
        return hero.GadgetSet.Gadgets.RemoveAll(gadget => !known.Contains(gadget.Id))
                + hero.GadgetSet.EquippedGadgets.RemoveAll(gadget => !known.Contains(gadget))
            > 0;
    }

    /// Repairs the order in which heroes join: with a broken one no further hero would ever join.
    private bool MendTrust(CharacterUnlockState state)
    {
        if (state.UnlockSequence.Id is not null)
            return state.UnlockSequence.Sequence.RemoveAll(item => !heroes.IsExists(item.CharacterId)) > 0;
        state.UnlockSequence = trust.GetDefaultUnlockSequence();
        return true;
    }

    /// Makes sure that the accepted chain has a next mission in this version; else another unfinished chain takes its place. A chain whose
    /// mission was begun is accepted. Chains of other versions stay in the saved game.
    private static bool MendQuests(MissionChainSetProgressState set, MissionChainsDatabase database)
    {
        var isMended = set.MissionChainSetProgress.RemoveAll(chain => chain.CompletedMissionsAmount < 0) > 0;
        var accepted = set.AcceptedMissionChainId;
        if (accepted is not null && set.MissionChainSetProgress.Exists(chain => chain.ChainId == accepted && GoesOn(chain)))
            return isMended;
        set.AcceptedMissionChainId = set
            .MissionChainSetProgress.Find(chain =>
                chain.MissionProgress is { IsCompleted: false } mission && (accepted is not null || mission.Attempts > 0) && GoesOn(chain)
            )
            ?.ChainId;
        return isMended || set.AcceptedMissionChainId != accepted;

        bool GoesOn(MissionChainProgressState chain) =>
            database.TryFind(chain.ChainId, out var known) && known.TryGetMission(chain.CompletedMissionsAmount + 1, out _);
    }

    private static bool Bound(int level, int highest, Action<int> set)
    {
        if (level >= 1 && level <= highest)
            return false;
        set(Math.Clamp(level, 1, highest));
        return true;
    }

    private bool Dress(CharacterState hero, List<CharacterSkinState> owned)
    {
        if (hero.SelectedSkin is { } worn && owned.Exists(outfit => outfit.Id == worn))
            return false;
        hero.SelectedSkin = heroes.GetDefaultSkin(hero.Id);
        if (!owned.Exists(outfit => outfit.Id == hero.SelectedSkin))
            owned.Add(new() { Id = hero.SelectedSkin });
        return true;
    }

    /// Makes sure that a hero is in play and belongs to the squad. Lent heroes leave by themselves.
    private bool ChooseHero(GameState state)
    {
        var set = state.CharacterSet;
        var squad = state.HeroesSquad.Members;
        set.TemporaryCharacters.RemoveAll(hero => !heroes.IsExists(hero.Id));
        var isSomebodyKnown = set.Characters.Exists(hero => heroes.IsExists(hero.Id));
        if (!isSomebodyKnown)
            contentService.ApplyContent([new CharacterContent(heroes.GetAllCharacters()[0], 1)]);
        if (set.TemporaryCharacters.Exists(hero => hero.Id == set.SelectedCharacter))
            return false;

        var isKnown = IsThere(set.SelectedCharacter);
        if (!isKnown)
            set.SelectedCharacter = set.Characters.First(hero => heroes.IsExists(hero.Id)).Id;
        if (!IsThere(set.PreviousSelectedCharacter))
            set.PreviousSelectedCharacter = set.SelectedCharacter;
        // An empty squad is filled with all heroes.
        if (squad.Count > 0 && !squad.Exists(member => member.CharacterId == set.SelectedCharacter))
            squad.Add(new() { CharacterId = set.SelectedCharacter! });
        return !isKnown || !isSomebodyKnown;

        bool IsThere(CharacterId? id) => set.Characters.Exists(hero => hero.Id == id && heroes.IsExists(hero.Id));
    }
}
