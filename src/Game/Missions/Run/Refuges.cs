using Art.City;

namespace Korrin.Missions;

/// Finds where a fallen hero wakes when no mission has a place for them: near, in the open, and in peace.
public sealed class Refuges(
    ICampMissionDatabase camps,
    ISceneProviderService scenes,
    IDistrictLockersStorage curtains,
    IActiveEnemyProvider enemies
)
{
    /// Metres.
    private const float OutOfReach = 15;
    private const float CampAway = 40;
    private const float GangAway = 25;
    private const float ShortWay = 60;
    private const float Elbow = 1.8f;
    private static readonly float[] Steps = [0, 2.5f, 4, 6];
    private const float OffPath = 0.5f;

    public PositionConfig? Find(Vector3 fellAt)
    {
        var camping = scenes.CurrentSceneId is { } scene
            ? camps
                .Get(scene)
                .SelectMany(set => set.DatabaseEntities)
                .Select(camp => camp.Config.Get(camp.Config.Stages[0].PositionId).Position)
                .ToList()
            : [];
        List<Vector3> gangs =
        [
            .. enemies.AliveEnemies.Where(enemy => !string.IsNullOrEmpty(enemy.Stats.Preset.Gang)).Select(enemy => enemy.Body.Position),
            .. Scenes.FindAll<AbstractSpawnGroupController>().Select(gang => gang.Transform.Position),
        ];
        var places = Places
            .Around(fellAt)
            .Where(place =>
                Vector3.Distance(place.Position, fellAt) >= OutOfReach
                && place.Position.Y > BelowDeck.Floor / 2
                && !camping.Exists(camp => Vector3.Distance(camp, place.Position) < CampAway)
                && !curtains.IsInsideAnyLocker(place.Position)
            )
            .ToList();
        // Peace is worth a short way; a long one back to what was lost is worse than a gang.
        var place =
            places
                .TakeWhile(place => Vector3.Distance(place.Position, fellAt) < ShortWay)
                .FirstOrDefault(place => !gangs.Exists(gang => Vector3.Distance(gang, place.Position) < GangAway))
            ?? places.FirstOrDefault();
        return place is null ? null : new() { Position = StepAside(place), Rotation = place.Rotation };
    }

    /// Most places are named for what stands there, and who.
    private static Vector3 StepAside(PositionConfig place)
    {
        var things = Scenes.FindAll<StandsAt>().ConvertAll(thing => thing.Transform.Position);
        foreach (var step in Steps)
            for (var side = 0; side < 360; side += 45)
                if (
                    Navigation.TryFindPoint(place.Position + Vector3.Forward.Turned(side) * step, OffPath, Areas.All, out var free)
                    && !things.Exists(thing => Vector3.Distance(thing, free) < Elbow)
                )
                    return free;
        return place.Position;
    }
}
