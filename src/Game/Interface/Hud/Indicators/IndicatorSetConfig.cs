namespace Korrin.UI;

/// Kinds of things that are marked. Documents and saves contain their numbers.
public enum IndicatorType
{
    Fight,
    BossFight,
    EnemyAlert,
    Delivery,
    ChaseCar,
    ChestLootBox,
    ReachPoint,
    Encounter,
    SideMission,
    SideMissionFight,
    SideMissionCarChase,
    SideMissionProtection,
    SideMissionGenerator,
    SideMissionBankir,
    SideMissionSaveTheCat,
    SideMissionDelivery,
    None,
    Graffiti,
    Suitcase,
    SyndicateCamp,
    Portal,
    HeroBox,
    RurorBase,
    AcceptedPortal,
    RurorBaseCampaign,
    SnowBaseCampaign,
    SnowBase,
    InteractableObject,
    ValentineDay,
    ZeziZerCrystalCamp,
    ZeziZerCrystalGlobalGoal,
    SkomorohBase,
    ChaseEnemy,
    ZezizerCrystalCampaign,
    ChaseEnemyReachPoint,
    PortalCampaign,
    ChallengeIndicator,
    ChallengeMissionIndicator,
    SummerPortal,
    SummerCamp,
    BeachBasket,
    EncounterDelivery,
    HackerGirlMission,
    HackerGirlSummerOffer,
    Medkit,
    Meteor,
    WildPet,
    SideReachPoint,
    YawningChest,
}

/// How marks of one kind look.
public sealed record IndicatorConfig
{
    public required IndicatorType Type { get; init; }
    public Sprite? Icon { get; init; }
    public Sprite? HighlightIcon { get; init; }

    /// Metres to the right and up in the world, from the target to the mark.
    public Vector2 Offset { get; init; } = new(0, 2.3f);
    public Vector2 RootOffset { get; init; }
    public float ScaleMultiplier { get; init; } = 1;

    /// Metres to the player below which the mark is hidden.
    public float MinIndicatorShowDistance { get; init; } = 5;

    /// The mark is shown only while its target is outside the picture.
    public bool OnlyOffScreen { get; init; }

    /// The mark of the story: other marks move out of its way.
    public bool Leads { get; init; }
    public bool ShowArrow { get; init; } = true;
    public AnimationClip? HighlighAnimation { get; init; }
    public AnimationClip? IconAnimation { get; init; }
    public bool PlayHighlightAnimation { get; init; }
    public bool PlayAppearAnimation { get; init; } = true;
    public bool PlayIconAnimation { get; init; }
    public Color IconColor { get; init; } = Color.White;
    public Color HighlightColor { get; init; } = Color.White;
    public Color ArrowColor { get; init; } = Color.White;
    public Vector2 DistancePosition { get; init; } = new(0, -50);
    public bool ShowDistanceOffScreen { get; init; } = true;
    public bool ShowIconOffScreen { get; init; } = true;

    /// Metres to the player from which on the mark shows the distance.
    public float MinDistanceShowDistance { get; init; } = 12;
    public bool HideDistance { get; init; }
}

public sealed class IndicatorSetConfig : Asset
{
    public List<IndicatorConfig> IndicatorSettingsList { get; init; } = [];

    public IndicatorConfig Get(IndicatorType indicatorType) =>
        IndicatorSettingsList.SingleOrDefault(config => config.Type == indicatorType)
        ?? throw new ConfigurationException($"Can't find IndicatorConfig for {indicatorType}");
}
