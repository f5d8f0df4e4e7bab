/*
 * Gives content without a price and takes it away again in the saved game. Giving goes through the
 * content service; taking edits the state directly or uses the skill removal service. The private
 * properties read the state anew on each use, so they follow a change of the hero in play.
 */
namespace Korrin.Common.Metagame.Services;

/// Gives and takes without asking for a price: for trying things out.
public interface ICheatService
{
    void ApplyContent(IContent content);
    void ApplyContent(IEnumerable<IContent> contents);
    void UnlockCharacterSkill(SkillId skillId);
    void LockCharacterSkill(SkillId skillId);
    void UnlockAllCharacterSkills(CharacterId characterId);
    IReadOnlyList<SkillId> LockAllCharacterSkills();
    void UnlockCharacterSkin(CharacterSkinId characterSkinId);
    void LockCharacterSkin(CharacterSkinId characterSkinId);
    void UnlockAllCharacterSkins();
    void LockAllCharacterSkins();
    void LockCharacter(CharacterId characterId);
}

/// Takes skills and outfits only from the hero in play. `LockCharacter` takes any other hero away.
public sealed class CheatService(
    IContentService contentService,
    IGameStateStorage gameStateStorage,
    ICharacterConfiguration characterConfiguration,
    ICharacterSkillConfiguration characterSkillConfiguration,
    ISignalObserver signalObserver,
    ICharacterSkinSetProvider characterSkinSetProvider,
    ISkillProvider skillProvider,
    ISkillSetProvider skillSetProvider,
    ISkillsRemovalService skillsRemovalService
) : ICheatService
{
    private GameState State => gameStateStorage.Get();
    /// <summary>
    /// Expects that a hero has been selected.
    /// </summary>
    private CharacterId Selected => State.CharacterSet.SelectedCharacter!;
    /// <summary>
    /// Searches only the heroes who have joined, and throws if the hero in play is not among them.
    /// </summary>
    private CharacterState SelectedState => State.CharacterSet.Characters.First(hero => hero.Id == Selected);

    public void ApplyContent(IContent content)
    {
        AssertUtils.NotNull(content, nameof(content));
        contentService.TryApplyContent(content);
    }

    /// <summary>
    /// Reads the sequence once into a collection before anything is applied, so callers can pass a
    /// lazy query.
    /// </summary>
    public void ApplyContent(IEnumerable<IContent> contents)
    {
        AssertUtils.NotNull(contents, nameof(contents));
        contentService.ApplyContent([.. contents]);
    }

    public void UnlockCharacterSkill(SkillId skillId) => ApplyContent(new SkillContent(skillId, 1));

    /// <summary>
    /// A skill that the player does not have is passed over without calling the removal service.
    /// </summary>
    public void LockCharacterSkill(SkillId skillId)
    {
        if (State.SkillSet.Skills.Exists(skill => skill.Id == skillId))
            skillsRemovalService.RemovePermanentSkills(Selected, [skillId]);
    }

    /// <summary>
    /// Works for whichever hero is given, whereas LockAllCharacterSkills takes only from the one in
    /// play.
    /// </summary>
    public void UnlockAllCharacterSkills(CharacterId characterId) =>
        ApplyContent(characterSkillConfiguration.GetAllSkills(characterId).Select(skill => new SkillContent(skill, 1)));

    public IReadOnlyList<SkillId> LockAllCharacterSkills() =>
        skillsRemovalService.RemovePermanentSkills(Selected, skillProvider.GetAllObtainedSkills(Selected).Select(skill => skill.Id));

    public void UnlockCharacterSkin(CharacterSkinId characterSkinId) => ApplyContent(new CharacterSkinContent(characterSkinId));

    public void LockCharacterSkin(CharacterSkinId characterSkinId)
    {
        var hero = SelectedState;
        var usual = characterConfiguration.GetDefaultSkin(Selected);
        // The default outfit is refused first, so RemoveAll does not run for it. A count of 0
        // means that the outfit was not owned, and nothing needs saving.
        if (characterSkinId == usual || State.SkinSet.Skins.RemoveAll(skin => skin.Id == characterSkinId) == 0)
            return;
        // A hero who wears the removed outfit goes back to the default one, as the selection would
        // otherwise point to an outfit that is gone.
        if (hero.SelectedSkin == characterSkinId)
            hero.SelectedSkin = usual;
        gameStateStorage.Save();
    }

    public void UnlockAllCharacterSkins() =>
        ApplyContent(characterConfiguration.GetAllSkins(Selected).Select(skin => new CharacterSkinContent(skin.Id)));

    public void LockAllCharacterSkins()
    {
        var hero = SelectedState;
        var usual = characterConfiguration.GetDefaultSkin(Selected);
        // Stays open until the method ends, so it is disposed of after all the changes below.
        using var saving = new GameStateModificator(gameStateStorage).GetToModify(out var state);
        RemoveSkinsOf(Selected);
        // RemoveSkinsOf takes the default outfit too, so it is put back. From the default, A and
        // B, only the default is left.
        state.SkinSet.Skins.Add(new() { Id = usual });
        hero.SelectedSkin = usual;
    }

    /// <summary>
    /// Takes away a hero with their outfits and skills. The hero in play is left alone, because
    /// Selected has to go on pointing to someone.
    /// </summary>
    public void LockCharacter(CharacterId characterId)
    {
        if (characterId == Selected)
            return;
        // Throws for a hero who has not joined, before anything is removed.
        var hero = State.CharacterSet.Characters.First(known => known.Id == characterId);
        RemoveSkinsOf(characterId);
        var skills = skillSetProvider.Get();
        foreach (var skill in skillProvider.GetAllObtainedSkills(characterId))
            skills.RemoveSkill(skill.Id);
        // The hero goes after their outfits and skills, which are looked up by the hero's id. The
        // signal comes last, when the state no longer holds them.
        State.CharacterSet.Characters.Remove(hero);
        gameStateStorage.Save();
        signalObserver.Fire(new CharacterUnobtainedSignal(characterId));
    }

    /// <summary>
    /// Leaves the save to the caller. The ids are gathered into a set first, so that the list is
    /// not changed while they are still being read from it.
    /// </summary>
    private void RemoveSkinsOf(CharacterId characterId)
    {
        var owned = characterSkinSetProvider.Get().GetObtainedSkins(characterId).Select(skin => skin.Id).ToHashSet();
        State.SkinSet.Skins.RemoveAll(skin => owned.Contains(skin.Id));
    }
}
