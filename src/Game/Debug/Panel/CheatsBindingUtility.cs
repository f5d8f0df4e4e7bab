/*
 * Registers the panel, its sets of options and the two services around it in one container. The
 * sets reach the panel through DebugPanel.Add, which leaves out a set that isn't enabled unless
 * the panel was offered with all sets.
 */
namespace Korrin.Cheats;

/// Binds the panel and all its options. The game itself reads some sets, so those are bound for players too, with their default values.
public static class CheatsBindingUtility
{
    /// <summary>
    /// The sequence of these lines doesn't lay out the panel: DebugPanel.Add sorts by category and
    /// then by the order within it.
    /// </summary>
    public static void BindCheats(Container container)
    {
        // Takes the container itself and hands it on when it copies the window, whose view needs
        // services too.
        container.Bind<DebugPanel>();
        container.Bind<MissionCountersCheatOptions>();
        container.Bind<AdCheatOptions>();
        container.Bind<InternetConnectionCheatOptions>();
        container.Bind<InventoryCheatOptions>();
        container.Bind<CharacterCheatOptions>();
        container.Bind<CharacterSkillsCheatOptions>();
        container.Bind<SkillEnergyCheatOptions>();
        container.Bind<CharacterSkinsCheatOptions>();
        container.Bind<PlayerCheatOptions>();
        container.Bind<ResetGameCheatOptions>();
        container.Bind<GadgetsCheatOptions>();
        container.Bind<GameMetricCheatOptions>();
        container.Bind<CheatOptions>();
        container.Bind<ANRCheatOptions>();
        container.Bind<AnalyticsCheatOptions>();
        container.Bind<QualityCheatOptions>();
        container.Bind<LanguageCheatOptions>();
        container.Bind<PlayerStatusIndicatorCheatOptions>();
        container.Bind<CampCheatOptions>();
        container.Bind<DailyRewardCheatOptions>();
        container.Bind<BattlePassCheatOptions>();
        // The panel's window also reads this set, to hide the corner button and several overlays.
        container.Bind<ScreenShotCheatOptions>();
        container.Bind<TimeScaleCheatOptions>();
        container.Bind<DamageDisplayCheatOptions>();
        container.Bind<HapticCheatOptions>();
        container.Bind<CharacterFlyEnergyCheatOptions>();
        container.Bind<HeroesTeamCheatOptions>();
        container.Bind<WorldPuzzlesCheatOptions>();
        container.Bind<WorldCheatOptions>();
        container.Bind<CameraCheatOptions>();
        container.Bind<ThreadCheatOptions>();
        container.Bind<PhysicsSettingsCheatOptions>();
        container.Bind<PetCheatOptions>();
        container.Bind<HouseCheatOptions>();
        container.Bind<CampaignMissionCheatOptions>();
        container.Bind<EncounterCheatOptions>();
        container.Bind<CarChaseCheatOptions>();
        container.Bind<DebugEnemiesCheatOptions>();
        container.Bind<SituationCheatOptions>();
        container.Bind<DynamicObjectsCheatOptions>();
        // Read by the panel's window in every frame to decide which overlays are drawn.
        container.Bind<OverlayCheatOptions>();
        container.Bind<DebugPanelVisibilityMonitor>();
        // Its Initialize opens the panel's window and its Tick decides when the corner button is
        // offered; DebugPanel does neither by itself.
        container.Bind<CheatPanelService>();
    }
}
