using System.Reflection;
using Art.City;
using Korrin.Missions;
using Korrin.World;
using Newtonsoft.Json.Linq;

namespace Korrin.Tests.World;

public sealed class MissionPointsTests : IDisposable
{
    private const float Sole = 0.35f;
    private const float Reach = 1.2f;
    private const float Cover = 3; // metres
    private static readonly Layers Houses = Layers.Of("Environment");
    private static readonly Layers Ground = Layers.Of("stage", "Environment");
    private static readonly Layers Things = Layers.Of("Environment", "EnvironmentDecor", "Car");

    /// The steps of missions that place somebody at a point or lead him there.
    private static readonly string[] OnFoot =
    [
        "targetPoint",
        "startPoint",
        "targetPositionId",
        "instancePoint",
        "unitPosition",
        "unitPositionId",
        "pointId",
        "playerPoint",
        "spawnPoint",
        "shopPositionId",
        "teleportPosition",
        "returnPosition",
        "acceptIndicatorPositionId",
    ];

    private static readonly string Folder = Path.Combine(DocumentTests.ProjectFolder(), "assets");

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Folder) });

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void Nobody_is_sent_into_a_house_or_under_the_ground()
    {
        Assembly.Load("Metagame");
        Assembly.Load("Game");
        MadeAssets.AddTo(Assets);
        new SceneObject("City").Add(new CityScene());
        _engine.Update();

        var faults = new List<string>();
        foreach (var mission in Assets.All<MissionConfig>())
        {
            var words = JObject
                .Parse(File.ReadAllText(Path.Combine(Folder, mission.Path + ".json")))
                .Descendants()
                .OfType<JObject>()
                .ToList();
            var walkedTo = words.SelectMany(FindWalkedTo).ToHashSet();
            var homes = words.Where(IsSomebody).Select(word => (string?)word["positionId"]).ToHashSet();
            foreach (var point in mission.Points)
            {
                var at = point.InWorld().Position;
                var id = point.Id.ToString()!;
                if (
                    (FindFault(at, walkedTo.Contains(id)) ?? (homes.Contains(id) && IsOnRoadway(at) ? "on the roadway" : null)) is { } fault
                )
                    faults.Add($"{mission.Path}, {id} at {at:0.0}: {fault}");
            }
            foreach (var here in words.Select(word => word["positionConfig"]).OfType<JObject>())
            {
                var at = new PositionConfig
                {
                    Near = (string?)here["near"],
                    Position = here["position"] is { } offset ? new((float)offset[0]!, (float)offset[1]!, (float)offset[2]!) : default,
                }
                    .InWorld()
                    .Position;
                if (FindFault(at, true) is { } fault)
                    faults.Add($"{mission.Path}, {here.Path} at {at:0.0}: {fault}");
            }
            foreach (var race in words.Where(word => word["pathData"] is JObject))
            {
                var path = new BroomRacePathData
                {
                    Path = new((string)race["pathData"]!["path"]!),
                    PointOffset = (float)race["pathData"]!["pointOffset"]!,
                };
                var course = Assets.Load<SceneObject>(path.Path.ToString()!).Copy(null);
                course.Transform.Apply(mission.Get(new((string)race["positionId"]!)));
                foreach (var ring in path.GetPoints(course.Get<SplinePath>()))
                    if (FindFault(ring.Position, false) is { } fault)
                        faults.Add($"{mission.Path}, a ring at {ring.Position:0}: {fault}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static IEnumerable<string> FindWalkedTo(JObject word)
    {
        foreach (var name in OnFoot)
            if (word[name] is JValue { Value: string point })
                yield return point;
        var isMet = (string?)word["$type"] is "FightWithWavesStageConfig" or "WaitForConditionStageConfig" || IsSomebody(word);
        if (isMet && (string?)word["positionId"] is { } met)
            yield return met;
    }

    private static bool IsSomebody(JObject word) => ((string?)word["assetId"])?.StartsWith("Missions/People/") == true;

    private bool IsOnRoadway(Vector3 at) =>
        _engine.Physics.Cast(new Ray(at + Vector3.Up * Reach, Vector3.Down), 2 * Reach, Ground, out var below)
        && below.Collider!.SceneObject.Name == nameof(Matter.Road);

    private string? FindFault(Vector3 at, bool isWalkedTo)
    {
        if (_engine.Physics.IsAnythingIn(Shape.Sphere(0.2f), Place.At(at + Vector3.Up), Houses))
            return "inside a house";
        var hasGround = _engine.Physics.Cast(new Ray(at + Vector3.Up * Reach, Vector3.Down), 500, Ground, out var below);
        if (!hasGround)
            return "under the ground";
        var height = at.Y - below.Point.Y;
        if (
            height < -Sole
            || height > Sole && _engine.Physics.Cast(new Ray(at + Vector3.Up * Cover, Vector3.Down), Cover, Layers.Of("stage"), out _)
        )
            return $"under the ground, {height:0.0}";
        if (!isWalkedTo)
            return null;
        if (height > Sole)
            return $"{height:0.0} m above the ground";
        if (below.Collider!.SceneObject.Name == nameof(Matter.Seabed))
            return "in the water";
        return _engine.Physics.IsAnythingIn(Shape.Capsule(0.35f, 1.4f), Place.At(below.Point + Vector3.Up * 1.1f), Things)
            ? "something stands there"
            : null;
    }
}
