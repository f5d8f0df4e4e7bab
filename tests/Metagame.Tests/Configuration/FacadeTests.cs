using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Tests.Configuration;

public sealed class FacadeTests : IGameConfigProvider, IConditionService
{
    private readonly GameConfig _config = new();

    GameConfig IGameConfigProvider.Get() => _config;

    bool IConditionService.Check<T>(T condition) => condition is TrueConditionConfig;

    [Theory]
    [InlineData(50, 0, 50, 100, false)]
    [InlineData(100, 1, 0, 150, false)]
    [InlineData(300, 2, 50, 200, false)]
    [InlineData(9000, 3, 0, 0, true)]
    public void Experience_leads_to_a_level(int experience, int level, int inLevel, int forNext, bool isMax)
    {
        var sequence = new BattlePassSequenceConfig { BattlePassSet = { Page(1, 100), Page(2, 250), Page(3, 450) } };
        Assert.Equal(new(level, inLevel, forNext, isMax), new BattlePassSequenceConfiguration(this).GetLevelInfo(experience, sequence));

        static BattlePassConfig Page(int level, int experience) => new() { Level = level, ExperienceRequired = experience };
    }

    [Theory]
    [InlineData(QualityDetectionType.Dynamic, 30, 0, QualityLevel.Low)]
    [InlineData(QualityDetectionType.PerformanceScore, 30.5, 0, QualityLevel.Medium)]
    [InlineData(QualityDetectionType.PerformanceScore, 500, 0, QualityLevel.High)]
    [InlineData(QualityDetectionType.RAM, 500, 3072, QualityLevel.Low)]
    [InlineData(QualityDetectionType.RAM, 0, 8192, QualityLevel.High)]
    public void The_machine_decides_the_quality(QualityDetectionType by, float score, int memory, QualityLevel level)
    {
        _config.QualitySettings = new() { QualityDetectionType = by, PerformanceScoreThresholds = [30, 100, 200] };
        Assert.Equal(level, new QualitySettingsConfiguration(this).GetQualityLevel(score, memory));
    }

    [Theory]
    [InlineData(5, 60)]
    [InlineData(24, 30)]
    [InlineData(71, 30)]
    [InlineData(1000, 10)]
    public void Older_saves_wait_less_between_ads(int hours, int seconds)
    {
        _config.Ad = new()
        {
            InterstitialThrottlingCohorts =
            {
                new() { HoursFromSaveCreation = 12, ThrottlingDelay = 60 },
                new() { HoursFromSaveCreation = 24, ThrottlingDelay = 30 },
                new() { HoursFromSaveCreation = 72, ThrottlingDelay = 10 },
            },
        };
        Assert.Equal(seconds, new AdConfiguration(this).GetInterstitialDelaySeconds(hours));
    }

    [Fact]
    public void What_is_not_there_is_named()
    {
        _config.CharacterSet = new()
        {
            new() { Id = CharacterId.Vezi, IsHidden = true },
        };
        _config.SuitcaseConfig = [];
        _config.EnemySet = new()
        {
            EnemyStatsSet =
            {
                new() { Units = { new("Clerk") }, StatSet = { new() { CampaignLevel = 5 } } },
            },
        };

        AssertMissing("Can't find CharacterConfig with id Vezi", () => new CharacterConfiguration(this).GetBaseDamage(CharacterId.Vezi));
        AssertMissing("Can't find SkillConfig with id ", () => new GameConfig { CharactersSkillSet = [] }.GetCharacterSkillConfig(null!));
        AssertMissing("Can't find SuitcaseConfig for rarity Epic", () => new SuitcaseConfiguration(this).GetInfo(Rarity.Epic));
        AssertMissing(
            "Can't find EnemyLevelStatsConfig for campaign level 3",
            () => new EnemyConfiguration(this).GetStats(new("Clerk"), 3)
        );
        AssertMissing(
            "Can't find ProgressionCounterConfig with id Naps",
            () => new ProgressionCounterSetConfig().GetProgressionCounterConfig(new("Naps"))
        );
        Assert.Equal(
            "Argument 'characterId' can't be empty.",
            Assert.Throws<ArgumentException>(() => new CharacterConfiguration(this).IsExists(new())).Message.Split(" (")[0]
        );

        static void AssertMissing(string message, Func<object> ask) =>
            Assert.Equal(message, Assert.Throws<ConfigurationException>(ask).Message);
    }

    [Fact]
    public void A_wish_list_without_a_condition_serves_its_own_district_only()
    {
        _config.DistrictQuestSet =
        [
            new() { DistrictId = DistrictId.Business },
            new() { DistrictId = DistrictId.Summer, OverrideAvailableCondition = new FalseConditionConfig() },
        ];
        var quests = new DistrictQuestConfiguration(this, this);

        Assert.True(quests.HasDistrictQuestConfig(DistrictId.Summer));
        Assert.False(quests.HasDistrictQuestConfig(DistrictId.Chinatown));

        _config.DistrictQuestSet.Add(
            new()
            {
                DistrictId = DistrictId.SandIsland,
                OverrideAvailableCondition = new TrueConditionConfig(),
                Rewards = { new() },
            }
        );
        Assert.Single(quests.GetRewardInfos(DistrictId.Chinatown));
    }

    /// A row in the document applies from its level on. Between the rows, and after the last one, an enemy's health grows by the general
    /// formula.
    [Theory]
    [InlineData(1, false, 100)]
    [InlineData(5, false, 120)]
    [InlineData(6, false, 300)]
    [InlineData(99, false, 360)]
    [InlineData(99, true, 300)]
    public void Enemies_grow_from_their_last_row_on(int level, bool keepsStrength, float health)
    {
        _config.EnemySet = new()
        {
            EnemyStatsSet =
            {
                new()
                {
                    Units = { new("Clerk") },
                    KeepsStrength = keepsStrength,
                    StatSet = { Row(0, 100), Row(6, 300) },
                },
            },
            Growth = new()
            {
                EveryLevels = 2,
                LastLevel = 10,
                Stats =
                {
                    new()
                    {
                        Name = "baseHealth",
                        Share = 0.1f,
                        IsWhole = true,
                    },
                },
            },
        };
        Assert.Equal(health, new EnemyConfiguration(this).GetStats(new("Clerk"), level)[0].Value);

        static EnemyLevelStatsConfig Row(int level, float health) => new() { CampaignLevel = level, Stats = { new("baseHealth", health) } };
    }

    [Theory]
    [InlineData(null, 2)]
    [InlineData("Clerk", 1)]
    public void A_goal_counts_the_listed_kinds_or_everybody(string? kind, int counted)
    {
        var goal = new KillEnemyGoal(new() { TargetUnitIds = kind is null ? [] : [new(kind)] }, new());
        goal.ConsumeMetric(new KillEnemyMetric(new("Clerk"), null));
        goal.ConsumeMetric(new KillEnemyMetric(new("Digger"), null));
        Assert.Equal(counted, goal.Current);
    }
}
