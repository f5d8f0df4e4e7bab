/*
 * Gathers the settings of all areas under one root and answers lookups on them. Skins, skills and
 * their owners are found through the sets that BuildIndexes prepares; the other lookups walk the
 * list of their area with GetFirst at each call. The order is therefore: fill the properties, call
 * BuildIndexes, then look things up. Where a set reports a miss by null or false, the "Get"
 * methods turn it into an exception made by Missing.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// Everything that designers set for the metagame, with one member for each area. It is only read while the game runs. Methods named "Get"
/// throw for an unknown id, those named "Find" return null. The first entry that fits counts.
public sealed class GameConfig : Asset
{
    /// <summary>
    /// The null! here and on most members below only quiets the compiler: a section that loading
    /// leaves out stays null, and lookups that need it fail.
    /// </summary>
    public string Version { get; set; } = null!;
    public GameSettingsConfig GameSettings { get; set; } = null!;
    public GameFeaturesConfig GameFeatures { get; set; } = null!;
    public QualitySettingsConfig QualitySettings { get; set; } = null!;
    public AdConfig Ad { get; set; } = null!;
    public ContentPackId StartGameContentPackId { get; set; } = null!;
    public ShopAdsConfig ShopAdsConfig { get; set; } = null!;
    public AnalyticsConfig Analytics { get; set; } = null!;
    public CommunityLinkConfig CommunityLink { get; set; } = null!;
    public CharacterSetConfig CharacterSet { get; set; } = null!;
    public GadgetSetConfig GadgetSet { get; set; } = null!;
    public ContentPackSetConfig ContentPackSet { get; set; } = null!;
    public OfferSetConfig OfferSet { get; set; } = null!;
    public ShopConfig Shop { get; set; } = null!;
    public EnemySetConfig EnemySet { get; set; } = null!;
    public CharactersSkillSetConfig CharactersSkillSet { get; set; } = null!;
    public GadgetsSkillSetConfig GadgetsSkillSet { get; set; } = null!;
    /// <summary>
    /// Starts with an object of its own, unlike its neighbours, so it can be read even if the data
    /// does not mention it.
    /// </summary>
    public ANRWatchDogConfig ANRWatchDog { get; set; } = new();
    public RateUsConfig RateUs { get; set; } = null!;
    public CharacterUnlockSequenceSetConfig CharacterUnlockSequenceSet { get; set; } = null!;
    public BannerSetConfig BannerSetConfig { get; set; } = null!;
    public SquadConfig SquadConfig { get; set; } = null!;
    public HeroSenseConfig HeroSenseConfig { get; set; } = null!;
    public EncounterSettings EncounterSettings { get; set; } = null!;
    public CampMissionConfig CampMission { get; set; } = null!;
    public CharactersSkinSetConfig CharactersSkinSet { get; set; } = null!;
    public CharacterSkinUnlockerSetConfig CharacterSkinUnlockerSet { get; set; } = null!;
    public TokenTransferConfig TokenTransferConfig { get; set; } = null!;
    public CarChaseMissionConfig CarChaseMissionConfig { get; set; } = null!;
    public CashIconSetConfig CashIconSet { get; set; } = null!;
    public FeatureUnlockSetConfig FeatureUnlockSet { get; set; } = null!;
    public ProgressionCounterSetConfig ProgressionCounterSet { get; set; } = null!;
    public DistrictSetConfig DistrictSet { get; set; } = null!;
    public SkillScreenAdsConfig SkillScreenAds { get; set; } = null!;
    public InstantMoneyConfig InstantMoney { get; set; } = null!;
    public LanguageSettingsConfig LanguageSettings { get; set; } = null!;
    public SoundsConfig SoundsConfig { get; set; } = null!;
    public SuitcaseSetConfig SuitcaseConfig { get; set; } = null!;
    public LootBoxSetConfig LootBoxConfig { get; set; } = null!;
    public HeroBoxSetConfig HeroBoxSet { get; set; } = null!;
    public ButtonVisibilitySetConfig ButtonVisibilitySet { get; set; } = null!;
    public EventMissionSetConfig EventMissionSet { get; set; } = null!;
    public CharacterSkinNotificationSetConfig CharacterSkinNotificationSet { get; set; } = null!;
    public DailyRewardSequenceSetConfig DailyRewardSequenceSet { get; set; } = null!;
    public DailyRewardViewSetConfig DailyRewardViewSet { get; set; } = null!;
    public BattlePassSequenceSetConfig BattlePassSequenceSetConfig { get; set; } = null!;
    public DistrictQuestSetConfig DistrictQuestSet { get; set; } = null!;
    public CompanionSetConfig CompanionSet { get; set; } = null!;
    public CharacterFlyEnergyConfig CharacterFlyEnergyConfig { get; set; } = null!;
    public TryHeroSetConfig TryHeroSet { get; set; } = null!;

    /// Builds the indexes by which skins and skills are found. To be called once, when all is loaded.
    public void BuildIndexes()
    {
        // An exception in one of these calls leaves the sets after it without their indexes.
        CharactersSkinSet.BuildIndexes();
        CharactersSkillSet.BuildIndexes();
        GadgetsSkillSet.BuildIndexes();
    }

    /// <summary>
    /// Hidden heroes are passed over, so the id of one throws just like an unknown id. If a hidden
    /// and a visible entry shared an id, the visible one would be returned.
    /// </summary>
    public CharacterConfig GetCharacterConfig(CharacterId characterId) =>
        CharacterSet.GetFirst(characterId, static (hero, id) => !hero.IsHidden && hero.Id == id, "with id");

    /// <summary>
    /// Leads from a skill back to the hero who owns it. It does not test IsHidden itself, so a
    /// result is no proof that GetCharacterConfig will succeed for that hero.
    /// </summary>
    public CharacterId GetCharacterId(SkillId skillId) => FindCharacterId(skillId) ?? throw Missing<CharacterId>("with id", skillId);

    /// <summary>
    /// Null means that no hero owns the skill, so a caller can test for that without catching an
    /// exception.
    /// </summary>
    public CharacterId? FindCharacterId(SkillId skillId) => CharactersSkillSet.FindOwnerId(skillId);

    /// <summary>
    /// Goes through the skins, not the skills; the type of the argument selects the overload.
    /// </summary>
    public CharacterId GetCharacterId(CharacterSkinId characterSkinId) =>
        CharactersSkinSet.TryGetCharacterId(characterSkinId, out var characterId)
            ? characterId
            : throw Missing<CharacterId>("for character skin", characterSkinId);

    /// <summary>
    /// Only null counts as missing: an empty list from the set would be returned as it is.
    /// </summary>
    public IReadOnlyList<SkillId> GetCharacterSkillIds(CharacterId ownerId) =>
        CharactersSkillSet.FindSkillIds(ownerId) ?? throw Missing<SkillId>("for character", ownerId);

    /// <summary>
    /// Reports an unknown hero with the same type and words as GetCharacterSkillIds, so the message
    /// alone does not tell which of the two calls failed.
    /// </summary>
    public IReadOnlyList<SkillId> GetCharacterUltimateSkillIds(CharacterId ownerId) =>
        CharactersSkillSet.FindUltimateSkillIds(ownerId) ?? throw Missing<SkillId>("for character", ownerId);

    /// <summary>
    /// Searches the heroes' skills only. For a gadget's skill use GetGadgetSkillConfig, or try both
    /// "Find" methods if the owner is not known.
    /// </summary>
    public SkillConfig GetCharacterSkillConfig(SkillId skillId) =>
        FindCharacterSkillConfig(skillId) ?? throw Missing<SkillConfig>("with id", skillId);

    public SkillConfig? FindCharacterSkillConfig(SkillId skillId) => CharactersSkillSet.FindSkillConfig(skillId);

    /// <summary>
    /// The id alone decides here, whereas GetCharacterConfig also demands that the entry is not
    /// hidden.
    /// </summary>
    public GadgetConfig GetGadgetConfig(GadgetId gadgetId) =>
        GadgetSet.GetFirst(gadgetId, static (gadget, id) => gadget.Id == id, "with id");

    /// <summary>
    /// The counterpart of GetCharacterId for gadgets; a hero's skill has to be looked up there, as
    /// the two sets are separate.
    /// </summary>
    public GadgetId GetGadgetId(SkillId skillId) => FindGadgetId(skillId) ?? throw Missing<GadgetId>("with id", skillId);

    public GadgetId? FindGadgetId(SkillId skillId) => GadgetsSkillSet.FindOwnerId(skillId);

    /// <summary>
    /// The list is passed on as the set gives it, with no copy made here.
    /// </summary>
    public IReadOnlyList<SkillId> GetGadgetSkillIds(GadgetId ownerId) =>
        GadgetsSkillSet.FindSkillIds(ownerId) ?? throw Missing<SkillConfig>("for gadget", ownerId);

    public SkillConfig GetGadgetSkillConfig(SkillId skillId) =>
        FindGadgetSkillConfig(skillId) ?? throw Missing<SkillConfig>("with id", skillId);

    public SkillConfig? FindGadgetSkillConfig(SkillId skillId) => GadgetsSkillSet.FindSkillConfig(skillId);

    public ICharacterSkinInfo GetCharacterSkinConfig(CharacterSkinId characterSkinId) =>
        CharactersSkinSet.TryGetCharacterSkinConfig(characterSkinId, out var skin)
            ? skin
            : throw Missing<CharacterSkinConfig>("for character skin", characterSkinId);

    /// <summary>
    /// Throws for a hero whom the skin set does not know, so it is no way to ask whether a hero has
    /// skins.
    /// </summary>
    public IReadOnlyList<ICharacterSkinInfo> GetCharacterSkinConfigs(CharacterId characterId) =>
        CharactersSkinSet.TryGetCharacterSkinConfigs(characterId, out var skins)
            ? skins
            : throw Missing<CharacterSkinSetConfig>("for character", characterId);

    /// <summary>
    /// Walks the list of unlockers, which BuildIndexes does not touch, while the two methods above
    /// ask the indexed skin set.
    /// </summary>
    public ICharacterSkinUnlockerConfig GetCharacterSkinUnlockerConfig(CharacterSkinId characterSkinId) =>
        CharacterSkinUnlockerSet.Items.GetFirst(
            characterSkinId,
            static (unlocker, id) => unlocker.CharacterSkinId == id,
            "for character skin"
        );

    /// <summary>
    /// The id is handed over as an argument, as in the other GetFirst calls, because a static
    /// lambda cannot capture it; this spares a closure at each call.
    /// </summary>
    public ContentPackConfig GetContentPackConfig(ContentPackId contentPackId) =>
        ContentPackSet.GetFirst(contentPackId, static (pack, id) => pack.Id == id, "with id");

    /// <summary>
    /// The offer names its content only by id; pass its ContentPackId to GetContentPackConfig to
    /// reach the content itself.
    /// </summary>
    public OfferConfig GetOfferConfig(OfferId offerId) => OfferSet.GetFirst(offerId, static (offer, id) => offer.Id == id, "with id");

    /// <summary>
    /// If several products name the same offer, the one that stands first in ShopProductSet is
    /// returned, so reordering the list can change the result.
    /// </summary>
    public ShopProductConfig GetShopProductConfig(OfferId offerId) =>
        Shop.ShopProductSet.GetFirst(offerId, static (product, id) => product.OfferId == id, "for offerId");

    public ShopCategoryConfig GetShopCategoryConfig(ShopCategoryName categoryName) =>
        Shop.ShopCategorySet.GetFirst(categoryName, static (category, name) => category.CategoryName == name, "for categoryName");

    /// <summary>
    /// In the body SuitcaseConfig is the property with the whole set, while the return type is the
    /// class of a single entry.
    /// </summary>
    public SuitcaseConfig GetSuitcaseConfig(Rarity rarity) =>
        SuitcaseConfig.GetFirst(rarity, static (suitcase, rarity) => suitcase.SuitcaseRarity == rarity, "for rarity");

    /// <summary>
    /// Throws for a hero without a box, so ask only for heroes that have an entry.
    /// </summary>
    public HeroBoxConfig GetHeroBoxConfig(CharacterId characterId) =>
        HeroBoxSet.GetFirst(characterId, static (box, id) => box.CharacterId == id, "with character id");

    public DailyRewardSequenceConfig GetDailyRewardSequenceConfig(DailyRewardSequenceId dailyRewardSequenceId) =>
        DailyRewardSequenceSet.GetFirst(
            dailyRewardSequenceId,
            static (sequence, id) => sequence.DailyRewardSequenceId == id,
            "for DailyRewardId"
        );

    /// <summary>
    /// The wanted type and the list come from the same asset: with CurrentViewType at Variant1, the
    /// first entry whose Type is Variant1 is returned. Add an entry to Items before switching to
    /// its type, or this throws. An unset CurrentViewType means Default, the zero value of the
    /// enum.
    /// </summary>
    public DailyRewardViewConfig GetDailyRewardViewConfig() =>
        DailyRewardViewSet.Items.GetFirst(DailyRewardViewSet.CurrentViewType, static (view, type) => view.Type == type, "for Type");

    /// <summary>
    /// Hands out the list itself, so a caller that changed it would change the configuration for
    /// everyone.
    /// </summary>
    public List<BattlePassSequenceConfig> GetBattlePassSequencesConfig() => BattlePassSequenceSetConfig.Items;

    public BattlePassSequenceConfig GetBattlePassSequenceConfig(BattlePassSequenceId battlePassSequenceId) =>
        GetBattlePassSequencesConfig()
            .GetFirst(battlePassSequenceId, static (sequence, id) => sequence.BattlePassSequenceId == id, "for BattlePassSequenceId");

    public DistrictConfig GetDistrictConfig(DistrictId districtId) =>
        DistrictSet.GetFirst(districtId, static (district, id) => district.Id == id, "with id");

    public FeatureUnlockConfig GetFeatureUnlockConfig(FeatureName featureName) =>
        FeatureUnlockSet.GetFirst(featureName, static (feature, name) => feature.FeatureName == name, "for feature name");

    /// <summary>
    /// Makes the exception without throwing it, so that callers can put it after throw inside an
    /// expression. T only names what was sought: GetGadgetId passes GadgetId as the type, "with id"
    /// as the relation and the skill's id as the value.
    /// </summary>
    private static ConfigurationException Missing<T>(string relation, object? id) => ConfigurationSearch.Missing(typeof(T), relation, id);
}
