using System.Text;
using Korrin.Common.Metagame.Serialization;
using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Configuration;

/// Reads the configuration as designers write it: files below one folder, each with some members of GameConfig.
/// Lists and parts that several files name hold what all of them say, so everything about a hero may stand together.
public static class GameConfigFiles
{
    private const string Folder = "Configuration";

    /// Reads the whole configuration. If numbers, lists and ids don't fit together it fails, and names each fault with file and line.
    public static GameConfig Load()
    {
        var config = new GameConfig();
        var files = Assets.List(Folder).Select(path => Read(path, config)).ToList();
        if (files.Count == 0)
            throw new ConfigurationException($"There is no configuration below '{Folder}'.");

        var faults = MissingMembers(config).ToList();
        if (faults.Count == 0)
            faults.AddRange(LostIds(files, KnownIds(config)));
        return faults.Count == 0 ? config : throw new ConfigurationException(string.Join('\n', faults));
    }

    private static GameConfigReader Read(string path, GameConfig config)
    {
        // What a file leaves out keeps the default of its class; a name that no class knows is an error.
        var serializer = JsonSerializer.Create(
            new DefaultSerializerSettings
            {
                DefaultValueHandling = DefaultValueHandling.Include,
                MissingMemberHandling = MissingMemberHandling.Error,
                ObjectCreationHandling = ObjectCreationHandling.Auto,
            }
        );
        using var reader = new GameConfigReader(path, Assets.ReadText(path + ".json"));
        try
        {
            serializer.Populate(reader, config);
            return reader;
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            throw new AssetException(path, $"{reader.Path} (line {reader.LineNumber})", error.Message);
        }
    }

    private static IEnumerable<string> MissingMembers(GameConfig config) =>
        typeof(GameConfig)
            .GetProperties()
            .Where(member => member.GetValue(config) is null)
            .Select(member => $"{Folder}: '{member.Name}' is in none of its files.");

    private static IEnumerable<string> LostIds(List<GameConfigReader> files, Dictionary<Type, HashSet<string>> known) =>
        from file in files
        from id in file.Ids
        where IsLost(id.Id, known)
        select $"{file.File}, line {id.Line}: there is no {id.Id.GetType().Name} '{id.Id}'.";

    private static bool IsLost(EntityId<string> id, Dictionary<Type, HashSet<string>> known)
    {
        var value = id.ToString();
        if (string.IsNullOrEmpty(value))
            return false;
        return id is LocalizationId ? Texts.Find(value) is null : known.TryGetValue(id.GetType(), out var ids) && !ids.Contains(value);
    }

    /// Ids of other kinds name what lies outside the configuration.
    private static Dictionary<Type, HashSet<string>> KnownIds(GameConfig config)
    {
        var heroes = config.CharacterSet.Select(hero => hero.Id).ToList();
        var skills = config.CharactersSkillSet.SelectMany(set => set.Skills).Concat(config.GadgetsSkillSet.SelectMany(set => set.Skills));
        var units = heroes
            .Select(hero => (UnitId)hero)
            .Concat(config.EnemySet.EnemyStatsSet.SelectMany(entry => entry.Units))
            .Concat(config.CompanionSet.CompanionStatsSet.SelectMany(entry => entry.Units));
        return new[]
        {
            Kind(heroes),
            Kind(units),
            Kind(skills.Select(skill => skill.Id)),
            Kind(config.CharactersSkinSet.SelectMany(set => set.CharacterSkinConfigs).Select(skin => skin.Id)),
            Kind(config.GadgetSet.Select(gadget => gadget.Id)),
            Kind(config.ContentPackSet.Select(pack => pack.Id)),
            Kind(config.OfferSet.Select(offer => offer.Id)),
            Kind(config.Shop.ShopCategorySet.Select(category => category.CategoryName)),
            Kind(config.DistrictSet.Select(district => district.Id)),
            Kind(config.ProgressionCounterSet.Items.Select(counter => counter.Id)),
            Kind(config.DailyRewardSequenceSet.Select(sequence => sequence.DailyRewardSequenceId)),
            Kind(config.BattlePassSequenceSetConfig.Items.Select(sequence => sequence.BattlePassSequenceId)),
        }.ToDictionary();
    }

    private static KeyValuePair<Type, HashSet<string>> Kind<T>(IEnumerable<T> ids)
        where T : EntityId<string> => new(typeof(T), ids.Select(id => id.ToString()!).ToHashSet());
}
