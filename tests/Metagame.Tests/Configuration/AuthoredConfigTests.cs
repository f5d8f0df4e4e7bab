using Korrin.Common.Metagame.Serialization;
using JsonSerializer = Serialization.JsonSerializer;

namespace Korrin.Tests.Configuration;

/// Checks the designers' documents against the requirements of the services.
public sealed class AuthoredConfigTests(ConfigHost host) : IClassFixture<ConfigHost>
{
    private readonly GameConfig _config = host.Config;

    [Fact]
    public void It_passes_through_data_unchanged()
    {
        var serializer = new JsonSerializer(new DefaultSerializerSettings());
        var text = serializer.Serialize(_config);
        var copy = serializer.Deserialize<GameConfig>(text)!;
        copy.BuildIndexes();

        Assert.Equal(text, serializer.Serialize(copy));
        Assert.Equal("Come Here", Texts.Find(copy.GetCharacterSkillConfig(new("Zidavo_ComeHere")).LocalizedNameKey, "en"));
    }

    [Fact]
    public void Every_hero_can_be_shown_played_and_dressed()
    {
        var characters = new CharacterConfiguration(host);
        var skills = new CharacterSkillConfiguration(host);
        Assert.Equal(12, characters.GetAllCharacters().Count);
        foreach (var hero in characters.GetAllCharacters())
        {
            Assert.NotEmpty(characters.GetStats(hero, 0));
            Assert.True(characters.GetStats(hero, characters.GetMaxLevel(hero))[0].Value > characters.GetStats(hero, 1)[0].Value);
            Assert.Contains(characters.GetAllSkins(hero), skin => skin.Id == characters.GetDefaultSkin(hero));
            Assert.NotEmpty(skills.GetAllUltimates(hero));
            AssertTree(skills, hero, characters.GetDefaultSkills(hero));
        }
    }

    [Fact]
    public void Every_gadget_has_upgrades()
    {
        var gadgets = new GadgetConfiguration(host);
        var skills = new GadgetSkillConfiguration(host);
        Assert.Equal(2, gadgets.GetCharacterGadgets(CharacterId.Zidavo).Count);
        foreach (var gadget in _config.GadgetSet)
            AssertTree(skills, gadget.Id, gadgets.GetDefaultSkills(gadget.Id));
    }

    /// From the default skills all others can be learnt, each for a price and after one other skill.
    private static void AssertTree<TOwner>(SkillConfigurationBase<TOwner> skills, TOwner owner, IReadOnlyList<SkillId> defaults)
        where TOwner : class
    {
        var all = skills.GetAllSkills(owner);
        var children = all.SelectMany(skills.GetChildSkills).ToList();
        Assert.Distinct(children);

        var reached = defaults.Except(children).ToList();
        for (var i = 0; i < reached.Count; i++)
            reached.AddRange(skills.GetChildSkills(reached[i]));
        Assert.Equal(all.Order(ById), reached.Order(ById));
        Assert.All(all, skill => Assert.Equal(defaults.Contains(skill), skills.GetLevelUpPrice(skill, 0).IsZero));
        Assert.All(all, skill => Assert.Equal(1, skills.GetMaxLevel(skill)));
    }

    private static Comparer<SkillId> ById => Comparer<SkillId>.Create((a, b) => string.CompareOrdinal(a, b));

    [Fact]
    public void A_new_game_begins_with_the_first_hero_and_some_cash()
    {
        var packs = new ContentPackConfiguration(host);
        var start = new GameConfiguration(host).GetInitialContentPack();
        var contents = packs.GetContentDrop(start).Select(drop => drop.Drop.Content).ToList();

        Assert.True(packs.ShouldDropAll(start));
        Assert.Equal(CharacterId.Zidavo, Assert.Single(contents.OfType<CharacterContent>()).CharacterId);
        Assert.Equal(200, Assert.Single(contents.OfType<ResourceContent>()).Resource.Amount);
        Assert.Equal(
            ["Ruvizuri", "Vuvivor"],
            new CharacterUnlockConfiguration(host).GetDefaultUnlockSequence().Sequence.Select(item => item.CharacterId.ToString())
        );
    }

    [Fact]
    public void Packs_can_be_drawn_and_offers_shown()
    {
        foreach (var pack in _config.ContentPackSet.Where(pack => !pack.DropAll))
        {
            var most = pack.DropCountSet.Max(choice => choice.Count);
            Assert.All(pack.DropRaritySet, choice => Assert.True(pack.GetContentPackDropConfig(choice.Rarity).ContentDrop.Count >= most));
        }
        Assert.All(_config.OfferSet, offer => Assert.True(offer.IsConstant));
        Assert.All(
            new ShopProductConfiguration(host).GetAllProducts(),
            offer =>
                Assert.True(
                    _config.GetOfferConfig(offer).Price is ResourcePrice price
                        && (price.HasResource<AdToken>() || price.HasResource<Cash>())
                )
        );
    }

    [Fact]
    public void The_logbook_and_the_gifts_have_no_gaps()
    {
        var logbook = new BattlePassSequenceConfiguration(host);
        foreach (var id in logbook.GetAllSequenceIds())
        {
            var pages = logbook.Get(id).BattlePassSet;
            Assert.Equal(Enumerable.Range(1, 15), pages.Select(page => page.Level));
            Assert.Equal(11_250, logbook.GetMaxExperience(id));
            Assert.All(
                pages,
                page => Assert.True(page.MainRewardContent.Content is not IUniqueContent || page.AlternateRewardContent is not null)
            );
        }
        Assert.Equal(1, logbook.GetSliderValue(15));
        Assert.Equal(logbook.GetAllCounters().Count, _config.ProgressionCounterSet.Items.Count);
        Assert.Equal(
            Enumerable.Range(1, 7),
            new DailyRewardSequenceConfiguration(host).Get(DailyRewardSequenceId.Weekly).DailyRewardSet.Select(gift => gift.Day)
        );
    }

    [Fact]
    public void Wishes_have_goals_and_everybody_in_the_streets_has_strength()
    {
        Assert.All(
            _config.DistrictQuestSet.SelectMany(quest => quest.Rewards),
            wish => Assert.IsType<CharacterSkinGoalUnlockerConfig>(_config.GetCharacterSkinUnlockerConfig(wish.RewardSkinId!))
        );
        var enemies = new EnemyConfiguration(host);
        foreach (var enemy in enemies.GetAllEnemies())
        {
            Assert.True(enemies.GetStats(enemy, 0)[0].Value > 0);
            Assert.True(enemies.GetEnemyDrop(enemy) is ResourceContent { Resource.Amount: var cash } && cash % 10 == 0);
        }
        Assert.Equal([80, 147, 157], new[] { 0, 15, 99 }.Select(level => enemies.GetStats(new("Stapler"), level)[0].Value));
    }

    [Fact]
    public void Equipment_has_a_place_on_those_who_use_it()
    {
        var equipment = new EquipmentConfiguration(Assets.Load<EquipmentSetConfig>("Settings/Equipment"));
        Assert.Equal(EquipmentFamilyId.Hat, equipment.GetEquipmentFamilyId(new("Hat_Purple")));
        Assert.Equal(HumanBone.RightHand, equipment.GetEquipmentItemConfig(new("Wand_Ladle")).PositioningConfigs[0].Bone);
        Assert.Throws<ConfigurationException>(() => equipment.GetEquipmentItemConfig(new("Umbrella")));
    }

    [Fact]
    public void Every_quality_level_is_described()
    {
        var quality = new QualitySettingsConfiguration(host);
        Assert.All(
            Enum.GetValues<QualityLevel>(),
            level => Assert.True(quality.GetPerformanceSettings(level) is { TargetDPI: > 0, DynamicObjectsConfig.Groups.Count: > 0 })
        );
        Assert.True(quality.FixedTimestep > 0);
        Assert.Empty(Texts.FindGaps());
    }
}
