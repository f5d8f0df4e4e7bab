using System.Reflection;
using Art.Cast;
using Korrin.Missions;
using Korrin.Visuals;
using Newtonsoft.Json.Linq;

namespace Korrin.Tests.World;

public sealed class FriendsInMissionsTests : IDisposable
{
    private const string Heroes = "Cast/Heroes/";
    private static readonly string Folder = Path.Combine(DocumentTests.ProjectFolder(), "assets");

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Folder) });

    public void Dispose() => _engine.Dispose();

    /// While the player is a hero who appears in a mission, another one stands in there: see `WhoeverElse`. This works only for templates
    /// that it recognises as a hero.
    [Fact]
    public void Nobody_meets_himself()
    {
        Assembly.Load("Metagame");
        Assembly.Load("Game");
        MadeAssets.AddTo(Assets);
        // Heroes who are won in a mission of the story are not available before it.
        var won = JObject
            .Parse(File.ReadAllText(Path.Combine(Folder, "Settings/MainQuests.json")))
            .Descendants()
            .OfType<JObject>()
            .Where(mission => mission["missionConfig"] is not null && mission["reward"] is not null)
            .ToDictionary(
                mission => (string)mission["missionConfig"]!,
                mission => mission["reward"]!.SelectTokens("$..characterId").Select(hero => Heroes + hero).ToArray()
            );
        Assert.Contains(won.Values, heroes => heroes.Length > 0);

        var met = 0;
        var faults = new List<string>();
        foreach (var mission in Assets.All<MissionConfig>())
        foreach (var entity in mission.Entity.EntitySet.SelectMany(set => set.Entities).OfType<GameObjectMissionEntityConfig>())
        {
            var template = Assets.Load<SceneObject>(entity.AssetId.ToString()!);
            var friends = template
                .FindAll<Figure>(In.AllChildren)
                .Select(figure => figure.Costume.Path)
                .Where(path => path.StartsWith(Heroes) && !won.GetValueOrDefault(mission.Path, []).Contains(path))
                .ToList();
            met += friends.Count;
            if (friends.Count > 0 && !WhoeverElse.IsHero(template))
                faults.Add($"{mission.Path}, {entity.Id}: {string.Join(", ", friends)}");
        }
        Assert.Empty(faults);
        Assert.True(met > 5);
    }
}
