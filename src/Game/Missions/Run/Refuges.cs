using Art.City;

namespace Korrin.Missions;

/// Finds a place where a defeated hero continues when no mission defines one: near, in the open, and without enemies.
public sealed class Refuges(
    ICampMissionDatabase camps,
    ISceneProviderService scenes,
    IDistrictLockersStorage curtains,
    IActiveEnemyProvider enemies,
    IMainQuestChainsDatabase story,
    IMainQuestService quests
)
{
    /// The least metres from the place of the defeat, from a camp and from other enemies.
    private const float OutOfReach = 15;
    private const float CampAway = 40;
    private const float GangAway = 25;

    /// Added to the distance at which a gang would appear: the hero may take a step after waking.
    private const float FirstStep = 6;

    /// The most metres that the hero should have to walk back.
    private const float ShortWay = 75;

    /// Metres between two tried spots in the streets, and how far walkable ground may be from each.
    private const float Stride = 8;
    private const float Slope = 4;

    /// Metres from a named place at which free ground is tried, how far walkable ground may be from there, and the room that characters and
    /// objects need. The start of the next mission needs more, because the mission begins when the hero is near.
    private static readonly float[] Steps = [0, 2.5f, 4, 6, 11, 14];
    private const float OffPath = 0.5f;
    private const float Elbow = 1.8f;
    private const float StoryElbow = 10.5f;

    public PositionConfig? Find(Vector3 fellAt)
    {
        var camping = scenes.CurrentSceneId is { } scene
            ? camps
                .Get(scene)
                .SelectMany(set => set.DatabaseEntities)
                .Select(camp => camp.Config.Get(camp.Config.Stages[0].PositionId).Position)
                .ToList()
            : [];
        List<(Vector3 Position, float Reach)> gangs =
        [
            .. enemies
                .AliveEnemies.Where(enemy => enemy.EnemyController is { EnableAI: true, BehaviourConfig: not null })
                .Select(enemy => (enemy.Body.Position, GangAway)),
            .. Scenes.FindAll<AbstractSpawnGroupController>().Select(gang => (gang.Transform.Position, ReachOf(gang))),
        ];
        var places = Places.Around(fellAt).Where(place => IsOpen(place.Position)).ToList();
        // A short way to a quiet place is acceptable. But a long way back to the lost fight would be worse than a group of enemies nearby.
        var place =
            places.Find(place => IsQuiet(place.Position, ShortWay))
            ?? FindSpotAround(fellAt, spot => IsOpen(spot) && IsQuiet(spot, ShortWay))
            ?? (
                places.Count > 0
                    ? FindSpotAround(places[0].Position, spot => IsOpen(spot) && IsQuiet(spot, WayTo(places[0]))) ?? places[0]
                    : null
            );
        return place is null ? null : new() { Position = StepAside(place, fellAt), Rotation = place.Rotation };

        bool IsOpen(Vector3 spot) =>
            Vector3.Distance(spot, fellAt) >= OutOfReach
            && spot.Y > BelowDeck.Floor / 2
            && !camping.Exists(camp => Vector3.Distance(camp, spot) < CampAway)
            && !curtains.IsInsideAnyLocker(spot);

        // If the nearest place is far away, any spot up to that distance is acceptable.
        float WayTo(PositionConfig place) => MathF.Max(ShortWay, Vector3.Distance(place.Position, fellAt));

        bool IsQuiet(Vector3 spot, float way) =>
            Vector3.Distance(spot, fellAt) < way && !gangs.Exists(gang => Vector3.Distance(gang.Position, spot) < gang.Reach);
    }

    private static float ReachOf(AbstractSpawnGroupController gang) =>
        gang is TriggerEnemySpawnGroupController { DetectPlayerRadius: var radius } ? MathF.Max(radius + FirstStep, GangAway) : GangAway;

    /// A spot in the streets, beside the named places, from which one can walk to the middle.
    private static PositionConfig? FindSpotAround(Vector3 middle, Func<Vector3, bool> isGood)
    {
        var route = new Route();
        for (var metres = GangAway; metres <= ShortWay; metres += Stride)
        for (var side = 0; side < 360; side += 45)
            if (
                Navigation.TryFindPoint(middle + Vector3.Forward.Turned(side) * metres, Slope, Areas.All, out var spot)
                && isGood(spot)
                && Navigation.FindRoute(middle, spot, Areas.All, route) == RouteStatus.Complete
            )
                return new() { Position = spot, Rotation = Quaternion.Look((middle - spot).Flat) };
        return null;
    }

    /// Finds free ground beside the place: most named places are occupied by a character or an object.
    private Vector3 StepAside(PositionConfig place, Vector3 fellAt)
    {
        var things = Scenes.FindAll<StandsAt>().ConvertAll(thing => thing.Transform.Position);
        var starts = story
            .GetAllChains()
            .Select(chain => story.TryGetLaunchPoint(quests.FindMissionForChain(chain), out var start) ? start : null)
            .OfType<PositionConfig>()
            .ToList();
        foreach (var step in Steps)
            for (var side = 0; side < 360; side += 45)
                if (
                    Navigation.TryFindPoint(place.Position + Vector3.Forward.Turned(side) * step, OffPath, Areas.All, out var free)
                    && Vector3.Distance(free, fellAt) >= OutOfReach
                    && !things.Exists(thing => Vector3.Distance(thing, free) < Elbow)
                    && !starts.Exists(start => Vector3.Distance(start.Position, free) < StoryElbow)
                )
                    return free;
        return FindSpotAround(place.Position, spot => Vector3.Distance(spot, fellAt) >= OutOfReach)?.Position ?? place.Position;
    }
}
