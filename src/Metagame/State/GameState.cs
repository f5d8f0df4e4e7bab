namespace Korrin.Common.Metagame.State;

/// The saved game: one tree, one part for each feature. Ids, dates and numbers are written plainly, in this order.
/// Parts, lists and maps that an older save lacks are there, empty, after reading; all else that it lacks is zero.
public sealed class GameState
{
    /// The installation that made the save.
    public string? DeviceId { get; set; }
    public ApplicationStoreName ApplicationStore { get; set; }

    /// The version that made the save or last brought it up to date.
    public string? ClientVersion { get; set; }
    public int InGameTrackingActivationNumber { get; set; }
    public bool IsNewFeatureScreenShown { get; set; }
    public bool IsDiscordBannerShown { get; set; }
    public bool IsNeedShowProgressionPopup { get; set; }

    /// The quality that the player or the game has settled on; none before that, or when the save names a level that does not exist.
    public QualityLevel? QualityLevel
    {
        get;
        set => field = value is { } level && Enum.IsDefined(level) ? value : null;
    }

    /// Whether the player chose the quality: then the game doesn't change it.
    public bool IsQualityChosen { get; set; }
    public DateTime CreatedAt { get; set; }
    public InventoryState Inventory { get; set; } = new();
    public PlayerState Player { get; set; } = new();
    public CharacterSetState CharacterSet { get; set; } = new();
    public SkillSetState SkillSet { get; set; } = new();
    public CharacterSkinSetState SkinSet { get; set; } = new();
    public CharacterSkinUnlockerSetState CharacterSkinUnlockerSet { get; set; } = new();
    public HeroSquadState HeroesSquad { get; set; } = new();
    public OfferSetState OfferSet { get; set; } = new();
    public AnalyticEventLogState AnalyticEventLog { get; set; } = new();
    public TutorialProgressState TutorialProgress { get; set; } = new();
    public InternalStatsState InternalStats { get; set; } = new();
    public CharacterUnlockState CharacterUnlock { get; set; } = new();
    public LootBoxProgressState LootBoxProgressState { get; set; } = new();
    public ShopState ShopState { get; set; } = new();
    public DistrictSetState DistrictSet { get; set; } = new();
    public DailyRewardSequenceSetState DailyRewardSequenceSet { get; set; } = new();
    public BattlePassState BattlePassState { get; set; } = new();
    public TimerSetState TimerSetState { get; set; } = new();
    public CommunityState Community { get; set; } = new();
    public LoginLogState LoginLog { get; set; } = new();
    public ForceUpdateState ForceUpdate { get; set; } = new();
    public EnvironmentState Environment { get; set; } = new();
    public RateUsState RateUsState { get; set; } = new();
    public MissionChainSetProgressState MainQuestSetProgress { get; set; } = new();
    public MissionChainSetProgressState SideQuestSetProgress { get; set; } = new();
    public EncounterProgressState EncounterProgress { get; set; } = new();
    public CampSetState CampSet { get; set; } = new();
    public RiddlesSetProgressState RiddlesSet { get; set; } = new();
    public WorldPuzzlesProgressState WorldPuzzlesSet { get; set; } = new();
    public WorldCollectablesProgressState CollectableSet { get; set; } = new();
    public MountSetSate Mounts { get; set; } = new();
    public PetsCollectionState Pets { get; set; } = new();
    public HouseSelectionState HouseSelection { get; set; } = new();
    public MetaAnalyticEventState MetaAnalyticEventState { get; set; } = new();
}
