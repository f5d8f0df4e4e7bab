/*
 * Registers the metagame in one call of BindMetagame: first state and saving, then the
 * configuration facades found by reflection, then models, heroes, rewards, progress and player.
 * The choice to make at each line is the lifetime. A binding marked EachTime gives each class that
 * asks a new object, while one without it is shared. What holds state or reports changes to
 * listeners has to be shared, or its users would work with different copies.
 */
using Korrin.Common.Metagame.Serialization;
using Serialization;

namespace Korrin.Infrastructure;

/// Binds the metagame's models and services. Those without state are made anew for each class that asks for them.
public static class MetagameBindingUtility
{
    /// <summary>
    /// Found once by reflection: concrete classes in exactly the namespace of ConfigurationFacade
    /// whose names end in Configuration, with matching case. A new class of that kind is bound by
    /// itself, but one in a nested namespace, or one named ShopConfig, would be passed over and
    /// need its own line.
    /// </summary>
    private static readonly Type[] Facades =
    [
        .. typeof(ConfigurationFacade)
            .Assembly.GetTypes()
            .Where(type =>
                type is { IsAbstract: false, IsClass: true }
                && type.Namespace == typeof(ConfigurationFacade).Namespace
                && type.Name.EndsWith("Configuration", StringComparison.Ordinal)
            ),
    ];

    public static void BindMetagame(Container container)
    {
        BindState(container);
        foreach (var facade in Facades)
        {
            var binding = container.Bind(facade).UnderInterfaces();
            // Made anew, it would give the next class that asks an object without those settings.
            if (facade != typeof(DailyRewardSequenceConfiguration)) // this one keeps what the debug panel has set
                binding.EachTime();
        }
        BindModels(container);
        BindHeroes(container);
        BindRewards(container);
        BindProgress(container);
        BindPlayer(container);
    }

    /// <summary>
    /// Time, serializer, saves and game config. The two config modifiers are made anew, while the
    /// providers bound after them are shared.
    /// </summary>
    private static void BindState(Container container)
    {
        container.Bind<SystemTimeProvider>();
        // Made here to pass in its settings, and bound under the interface, so classes ask for
        // IDataSerializer and not for this type.
        container.Bind(new JsonSerializer(new DefaultSerializerSettings())).Under<IDataSerializer>();
        container.Bind<SaveTroubles>();
        container.Bind<GameStateStorage>();
        container.Bind<GameMigrateService>();
        container.Bind<GameConfigModifier>().EachTime();
        container.Bind<GameConfigProvider>();
        container.Bind<ForceUpdateConfigModifier>().EachTime();
        container.Bind<ForceUpdateConfigProvider>();
    }

    /// <summary>
    /// Resource, price, content and prioritized skills models are made anew for each user; the two
    /// skill trees and the factories are shared.
    /// </summary>
    private static void BindModels(Container container)
    {
        container.Bind<ResourceModel>().EachTime();
        container.Bind<PriceModel>().EachTime();
        container.Bind<ContentModel>().EachTime();
        container.Bind<CharacterSkillTreeModel>();
        container.Bind<GadgetSkillTreeModel>();
        container.Bind<CharacterPrioritizedSkillsModel>().EachTime();
        container.Bind<CharacterSetFactory>();
        container.Bind<CharacterFactory>();
        container.Bind<GadgetFactory>();
        container.Bind<SkillFactory>();
        container.Bind<CharacterSkinFactory>();
        container.Bind<GoalFactory>();
    }

    /// <summary>
    /// Most of these are made anew, so a field in one of them is not seen by other users. Before
    /// giving such a class state or an event, take its EachTime away, as with EquipmentService: a
    /// listener on one copy would hear nothing from another.
    /// </summary>
    private static void BindHeroes(Container container)
    {
        container.Bind<CharacterProvider>().EachTime();
        container.Bind<CharacterSkinSetProvider>().EachTime();
        container.Bind<CharacterSkinUnlockerSetProvider>().EachTime();
        container.Bind<CharacterUnlockProvider>().EachTime();
        container.Bind<CharacterService>().EachTime();
        container.Bind<CharacterSkinService>().EachTime();
        container.Bind<SkillSetProvider>().EachTime();
        container.Bind<SkillProvider>().EachTime();
        container.Bind<CharacterSkillService>().EachTime();
        container.Bind<GadgetSkillService>().EachTime();
        container.Bind<RandomSkillService>().EachTime();
        container.Bind<SkillsRemovalService>();
        container.Bind<GadgetProvider>().EachTime();
        container.Bind<GadgetService>().EachTime();
        container.Bind<EquipmentService>(); // reports each choice to the units and windows that show it
        container.Bind<EquipmentShop>();
        container.Bind<MountsStorageService>(); // reports each new mount
    }

    /// <summary>
    /// The daily reward and battle pass classes are shared throughout, as are offers, converters
    /// and the resource flow; content, shop, inventory and prices are made anew.
    /// </summary>
    private static void BindRewards(Container container)
    {
        container.Bind<ContentService>().EachTime();
        container.Bind<OfferService>();
        container.Bind<ShopService>().EachTime();
        container.Bind<InventoryService>().EachTime();
        container.Bind<PriceService>().EachTime();
        container.Bind<ContentConverter>();
        container.Bind<PriceConverter>();
        container.Bind<ResourceFlowMediator>();
        container.Bind<DailyRewardSequenceProvider>();
        container.Bind<DailyRewardSequenceService>();
        container.Bind<DailyRewardSequenceInitializeService>();
        container.Bind<BattlePassProvider>();
        container.Bind<BattlePassSequenceService>();
        container.Bind<BattlePassInitializeService>();
    }

    /// <summary>
    /// Only the district provider and the district service are made anew. The metric consumers and
    /// their controller exist once each.
    /// </summary>
    private static void BindProgress(Container container)
    {
        container.Bind<CampaignLevelProvider>();
        container.Bind<DistrictProvider>().EachTime();
        container.Bind<DistrictService>().EachTime();
        container.Bind<DistrictQuestService>();
        container.Bind<ActivityStatsProvider>();
        container.Bind<CampMissionProgressService>();
        container.Bind<EncounterProgressService>();
        container.Bind<CharacterSkinUnlockerMetricConsumer>();
        container.Bind<BattlePassMetricConsumer>();
        container.Bind<DistrictActivityMetricConsumer>();
        container.Bind<GameMetricController>();
    }

    /// <summary>
    /// All eight are made anew for each class that asks, so what has to last between two users
    /// cannot live in their instance fields.
    /// </summary>
    private static void BindPlayer(Container container)
    {
        container.Bind<GameService>().EachTime();
        container.Bind<LoginService>().EachTime();
        container.Bind<InternalStatsProvider>().EachTime();
        container.Bind<PlayerTagsService>().EachTime();
        container.Bind<TutorialService>().EachTime();
        container.Bind<CommunityLinkService>().EachTime();
        container.Bind<ForceUpdateService>().EachTime();
        container.Bind<CheatService>().EachTime();
    }
}
