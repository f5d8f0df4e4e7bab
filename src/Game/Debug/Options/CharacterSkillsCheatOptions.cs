/*
 * Edits the skills of the hero selected in the saved game. Unlocking goes through the cheat
 * service and a content claim. Locking also goes through the service, and the locked skills are
 * then passed to Forget, which takes them from the spawned unit. Initialize and Dispose add and
 * remove the spawn handler, so they have to be called as a pair.
 */
namespace Korrin.Cheats;

/// The skills that the selected hero has learnt, in the saved game and in the world.
public sealed class CharacterSkillsCheatOptions(
    IGameStateStorage gameStateStorage,
    ICheatService cheatService,
    ICharacterSkillConfiguration characterSkillConfiguration,
    IPlayerProvider playerProvider,
    IConfigProviderService configProviderService,
    IContentClaimController contentClaimController,
    ISkillAnalyticsServiceDebugLogger skillLogger
) : LiveCheatOptions, INeedInitialize, IDisposable
{
    /// <summary>
    /// Read anew from the storage at each use, so it follows a change of hero. A hero has to be
    /// selected.
    /// </summary>
    private CharacterId Selected => gameStateStorage.Get().CharacterSet.SelectedCharacter!;

    [CheatOption(CheatCategory.CharacterSkills, "Select Skill", 0, Choices = nameof(GetSelectedCharacterSkills))]
    public SkillId? SelectSkill { get; set; }

    [CheatOption(CheatCategory.CharacterSkills, "Unlock", 1)]
    public void UnlockCharacterSkill()
    {
        // With nothing chosen, neither the saved game nor the content claim is touched.
        if (SelectSkill is not { } skill)
            return;
        cheatService.UnlockCharacterSkill(skill);
        contentClaimController.ClaimContent(new SkillContent(skill, 1));
    }

    [CheatOption(CheatCategory.CharacterSkills, "Lock", 2)]
    public void LockCharacterSkill()
    {
        if (SelectSkill is not { } skill)
            return;
        cheatService.LockCharacterSkill(skill);
        // The service call above does not receive the unit in play, so its models are removed
        // here.
        Forget([skill]);
    }

    [CheatOption(CheatCategory.CharacterSkills, "Unlock All", 3)]
    public void UnlockAllCharacterSkills() => cheatService.UnlockAllCharacterSkills(Selected);

    /// <summary>
    /// The service returns a list of skills, and that same list is what the unit has to forget.
    /// </summary>
    [CheatOption(CheatCategory.CharacterSkills, "Lock All", 4)]
    public void LockAllCharacterSkills() => Forget(cheatService.LockAllCharacterSkills());

    /// Logs each event that counts as a use of a skill.
    [CheatOption(CheatCategory.CharacterSkills, "Log Used Skills", 5)]
    public bool IsSkillLogEnabled
    {
        get => skillLogger.IsLogEnabled;
        set => skillLogger.SetLogEnabled(value);
    }

    public IReadOnlyList<SkillId> GetSelectedCharacterSkills() => characterSkillConfiguration.GetAllSkills(Selected);

    public void Initialize() => playerProvider.OnSpawnPlayer += OnSpawnPlayer;

    public void Dispose() => playerProvider.OnSpawnPlayer -= OnSpawnPlayer;

    /// <summary>
    /// The choices depend on the selected hero, so the option is announced again when a hero
    /// appears.
    /// </summary>
    private void OnSpawnPlayer(IUnit player) => Announce(nameof(SelectSkill));

    /// Takes the skills from the hero in play.
    private void Forget(IReadOnlyList<SkillId> skills)
    {
        // Without a spawned hero, a skill dictionary or a decoder for the hero's preset, the
        // removal is skipped, but the coin step below still runs.
        if (
            playerProvider.Unit is { } player
            && configProviderService.Get<UnitsSkillsDictionary>()?.GetDecoder(player.Stats.Preset)?.Decoder is { } decoder
        )
            foreach (var skill in skills)
            {
                foreach (var model in decoder.GetPassiveSkills(skill, 1))
                    player.CombatManager.PassiveSkills?.Remove(model);
                foreach (var model in decoder.GetActiveSkills(skill, 1))
                    player.CombatManager.ActiveSkills?.Remove(model, removeCompletely: false);
            }
        // Adding and removing a coin makes windows check again what can be paid.
        cheatService.ApplyContent(new ResourceContent(new Cash(1)));
        // The coin is added first, so a balance of 0 goes to 1 and back to 0 and does not pass
        // through -1.
        cheatService.ApplyContent(new ResourceContent(new Cash(-1)));
    }
}
