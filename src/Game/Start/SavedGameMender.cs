namespace Korrin.Infrastructure;

/// Makes a saved game playable that names what this version does not know, such as an outfit of a newer one.
/// Most of that harms nobody and stays; what everybody counts on gets the first thing known in its place.
public sealed class SavedGameMender(
    ICharacterConfiguration heroes, ICharacterSkillConfiguration skills, IDistrictConfiguration districts, MainQuestsDatabase story, SideQuestsDatabase jobs,
    PetSetConfiguration pets, IContentService contentService, SaveTroubles troubles)
{
    public void Mend(GameState state)
    {
        if (!MendAll(state)) return;
        Preferences.KeepCopy(); // nothing was written yet
        troubles.Add(SaveTrouble.LeftOut);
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

        foreach (var skill in state.SkillSet.Skills.Where(skill => skills.IsExists(skill.Id))) isMended |= Bound(skill.Level, skills.GetMaxLevel(skill.Id), level => skill.Level = level);
        foreach (var hero in state.CharacterSet.Characters.Where(hero => heroes.IsExists(hero.Id)))
        {
            isMended |= Bound(hero.Level, heroes.GetMaxLevel(hero.Id), level => hero.Level = level);
            isMended |= Dress(hero, state.SkinSet.Skins);
        }
        return isMended | ChooseHero(state);
    }

    /// A chain that goes on in another version only waits: the player is in the middle of one that is known here, or of none.
    private static bool MendQuests(MissionChainSetProgressState set, MissionChainsDatabase database)
    {
        var isMended = set.MissionChainSetProgress.RemoveAll(chain => chain.CompletedMissionsAmount < 0) > 0;
        if (set.AcceptedMissionChainId is not { } accepted || set.MissionChainSetProgress.Exists(chain => chain.ChainId == accepted && GoesOn(chain))) return isMended;
        set.AcceptedMissionChainId = set.MissionChainSetProgress.Find(chain => !chain.MissionProgress.IsCompleted && GoesOn(chain))?.ChainId;
        return true;

        bool GoesOn(MissionChainProgressState chain) => database.TryFind(chain.ChainId, out var known) && known.TryGetMission(chain.CompletedMissionsAmount + 1, out _);
    }

    private static bool Bound(int level, int highest, Action<int> set)
    {
        if (level >= 1 && level <= highest) return false;
        set(Math.Clamp(level, 1, highest));
        return true;
    }

    private bool Dress(CharacterState hero, List<CharacterSkinState> owned)
    {
        if (hero.SelectedSkin is { } worn && owned.Exists(outfit => outfit.Id == worn)) return false;
        hero.SelectedSkin = heroes.GetDefaultSkin(hero.Id);
        if (!owned.Exists(outfit => outfit.Id == hero.SelectedSkin)) owned.Add(new() { Id = hero.SelectedSkin });
        return true;
    }

    /// Somebody is on the street, and belongs to the squad. Who was lent goes home by themselves.
    private bool ChooseHero(GameState state)
    {
        var (set, squad) = (state.CharacterSet, state.HeroesSquad.Members);
        var isSomebodyKnown = set.Characters.Exists(hero => heroes.IsExists(hero.Id));
        if (!isSomebodyKnown) contentService.ApplyContent([new CharacterContent(heroes.GetAllCharacters()[0], 1)]);
        if (set.TemporaryCharacters.Exists(hero => hero.Id == set.SelectedCharacter)) return false;

        var isKnown = IsThere(set.SelectedCharacter);
        if (!isKnown) set.SelectedCharacter = set.Characters.First(hero => heroes.IsExists(hero.Id)).Id;
        if (!IsThere(set.PreviousSelectedCharacter)) set.PreviousSelectedCharacter = set.SelectedCharacter;
        // An empty squad is filled with everybody.
        if (squad.Count > 0 && !squad.Exists(member => member.CharacterId == set.SelectedCharacter)) squad.Add(new() { CharacterId = set.SelectedCharacter! });
        return !isKnown || !isSomebodyKnown;

        bool IsThere(CharacterId? id) => id is not null && heroes.IsExists(id) && set.Characters.Exists(hero => hero.Id == id);
    }
}
