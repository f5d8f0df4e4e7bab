namespace Korrin.Missions;

/// Finds where a mission goes on for whoever fell, tries again, or comes back another day.
public static class MissionReturns
{
    /// Metres from the middle of what is going on there: nobody wakes in the thick of it.
    private const float Beside = 9;
    private const float OffRoad = 3;

    /// The stage, from 0, with which a player begins who had completed so many.
    public static int FindStage(this MissionConfig mission, int stagesComplete)
    {
        var stage = Math.Clamp(stagesComplete, 0, Math.Max(mission.Stages.Count - 1, 0));
        while (stage > 0 && mission.Stages[stage].IsContinuation)
            stage--;
        return stage;
    }

    /// The place where such a player stands, with a view of what is to be
    /// done. There is none if neither the mission nor its start names one.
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
        return Navigation.TryFindPoint(goal + direction * Beside, OffRoad, Areas.All, out var free) ? Looking(free, goal) : place;
    }

    private static PositionConfig Looking(Vector3 from, Vector3 to) =>
        new() { Position = from, Rotation = Quaternion.Look((to - from).Flat) };
}
