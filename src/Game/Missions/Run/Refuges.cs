using Art.City;

namespace Korrin.Missions;

/// Finds where a fallen hero wakes when no mission has a place for them: near, in the open, and in peace.
public sealed class Refuges(ICampMissionDatabase camps, ISceneProviderService scenes, IDistrictLockersStorage curtains)
{
    /// Metres.
    private const float OutOfReach = 15;
    private const float CampAway = 40;
    private const float Elbow = 1.8f;
    private static readonly float[] Steps = [0, 2.5f, 4, 6];
    private const float OffPath = 0.5f;

    public PositionConfig? Find(Vector3 fellAt)
    {
        var gangs = scenes.CurrentSceneId is { } scene
            ? camps
                .Get(scene)
                .SelectMany(set => set.DatabaseEntities)
                .Select(camp => camp.Config.Get(camp.Config.Stages[0].PositionId).Position)
                .ToList()
            : [];
        var place = Places
            .Around(fellAt)
            .FirstOrDefault(place =>
                Vector3.Distance(place.Position, fellAt) >= OutOfReach
                && place.Position.Y > BelowDeck.Floor / 2
                && !gangs.Exists(camp => Vector3.Distance(camp, place.Position) < CampAway)
                && !curtains.IsInsideAnyLocker(place.Position)
            );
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
