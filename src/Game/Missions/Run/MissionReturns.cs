namespace Korrin.Missions;

/// Finds the place where a mission continues after a defeat, a restart or a new session.
public static class MissionReturns
{
    /// Metres from the middle of the stage, so that the player does not appear in the middle of a fight, and metres to the nearest walkable
    /// ground.
    private const float Beside = 9;
    private const float OffRoad = 3;

    /// The index of the stage with which a player continues who has completed this many stages.
    public static int FindStage(this MissionConfig mission, int stagesComplete)
    {
        var stage = Math.Clamp(stagesComplete, 0, Math.Max(mission.Stages.Count - 1, 0));
        while (stage > 0 && mission.Stages[stage].IsContinuation)
            stage--;
        return stage;
    }

    /// The place where a player who continues with this stage appears, facing its goal. Null if neither the mission nor its start defines
    /// one.
    public static PositionConfig? FindReturn(this MissionConfig mission, int stage, PositionConfig? start)
    {
        var before = mission.Stages.Take(stage).Select(done => done.EndsAt).LastOrDefault(at => !at.IsNone());
        if ((before is null ? start : mission.Get(before)) is not { } place)
            return null;
        if (mission.Stages[stage].PositionId is var goalId && (goalId.IsNone() || mission.GetPositionConfig(goalId) is null))
            return place;
        var goal = mission.Get(goalId).Position;
        var back = (place.Position - goal).Flat;
        if (back.Length() >= Beside)
            return Looking(place.Position, goal);
        var direction = back.IsZero() ? place.Rotation * -Vector3.Forward : back.Normalized;
        // Behind the goal there may be a wall.
        return
            Navigation.TryFindPoint(goal + direction * Beside, OffRoad, Areas.All, out var free)
            || Navigation.TryFindPoint(goal - direction * Beside, OffRoad, Areas.All, out free)
            ? Looking(free, goal)
            : place;
    }

    private static PositionConfig Looking(Vector3 from, Vector3 to) =>
        new() { Position = from, Rotation = Quaternion.Look((to - from).Flat) };
}
