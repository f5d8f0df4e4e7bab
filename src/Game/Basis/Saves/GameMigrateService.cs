/*
 * Brings a loaded game up to the running version and saves it. A game from before FirstKept is
 * replaced by a new one; one from before QualityMeasured may have its quality lowered; then old
 * item names are changed and the current version is stamped on. The state passed in must be the
 * one that the storage holds, because Save writes the storage's own object.
 */
namespace Korrin.Infrastructure;

public sealed class GameMigrateService(
    IGameStateStorage gameStateStorage,
    IGameService gameService,
    IDeviceSettingsProvider deviceSettingsProvider,
    IPerformanceService performanceService
) : IGameMigrateService
{
    /// Games saved before this version can't be read: their players begin anew.
    private static readonly Version FirstKept = new(0, 0, 1);

    /// Older games may hold a quality that the device cannot draw.
    private static readonly Version QualityMeasured = new(0, 1, 5);

    private static readonly (CharacterSkinId Old, CharacterSkinId New) FirstOutfit = (new("wizard_main"), new("wizard_main_purple"));
    private static readonly (EquipmentId Old, EquipmentId New) Hat = (new("Hat_Default"), new("Hat_Purple"));

    public void Migrate(GameState state)
    {
        // A version that can't be read is no reason to doubt the rest of the saved game.
        if (GameVersion.Read(state.ClientVersion) is { } version)
        {
            if (version < FirstKept)
            {
                BeginAnew(state.CreatedAt);
                return;
            }
            // A state without a stored level stays so, since comparing with null is false. A game
            // from 0.1.4 that holds Medium drops to Low where Low is calculated; one from 0.1.5
            // keeps Medium.
            if (
                version < QualityMeasured
                && performanceService.GetCalculatedQualityLevel() is var calculated
                && calculated < state.QualityLevel
            )
                state.QualityLevel = calculated;
        }

        Rename(state);
        state.ClientVersion = GameVersion.Current;
        gameStateStorage.Save();
    }

    private void BeginAnew(DateTime createdAt)
    {
        // Comes before CreateGame, so that the copy still holds the old game.
        Preferences.KeepCopy();
        gameService.CreateGame(
            new()
            {
                DeviceId = deviceSettingsProvider.GetDeviceId(),
                ApplicationStore = deviceSettingsProvider.GetApplicationStore(),
                ClientVersion = GameVersion.Current,
            }
        );
        // The new game takes over the old creation date, which needs a save of its own after
        // CreateGame.
        gameStateStorage.Get().CreatedAt = createdAt;
        gameStateStorage.Save();
    }

    /// <summary>
    /// Runs whatever the version is, even an unreadable one. Repeating it changes nothing, because
    /// the old names are gone after the first time.
    /// </summary>
    private static void Rename(GameState state)
    {
        foreach (var hero in state.CharacterSet.Characters.Where(hero => hero.SelectedSkin == FirstOutfit.Old))
            hero.SelectedSkin = FirstOutfit.New;
        foreach (var skin in state.SkinSet.Skins.Where(skin => skin.Id == FirstOutfit.Old))
            skin.Id = FirstOutfit.New;

        var equipment = state.Inventory.Equipment;
        for (var i = 0; i < equipment.EquipmentSet.Count; i++)
            if (equipment.EquipmentSet[i] == Hat.Old)
                equipment.EquipmentSet[i] = Hat.New;
        if (equipment.ActiveHat == Hat.Old)
            equipment.ActiveHat = Hat.New;
    }
}
