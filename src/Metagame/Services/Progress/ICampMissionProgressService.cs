namespace Korrin.Common.Metagame.Services;

/// Which camps were cleared, how often and when.
public interface ICampMissionProgressService
{
    IReadOnlyList<CampProgressState> CompletedMissions { get; }
    CampProgressState GetState(CampSetId campSetId);
    void CompleteMission(CampSetId campSetId, int missionIndex, IReadOnlyList<IContent> reward);

    /// Resets all progress: every camp counts as never cleared.
    void RestoreAllMissions();

    /// Whether a camp has waited long enough to appear. The wait begins with the first call, so the first answer is always no.
    bool IsFirstSpawnDelayElapsed(CampSetId campSetId, int index, float delaySeconds);
}

public sealed class CampMissionProgressService(
    IContentService contentService,
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider
) : ICampMissionProgressService
{
    private CampSetState Camps => gameStateStorage.Get().CampSet;
    private long Now => new DateTimeOffset(dateTimeProvider.UtcNow, TimeSpan.Zero).ToUnixTimeSeconds();

    public IReadOnlyList<CampProgressState> CompletedMissions => Camps.CompletedMissions;

    public CampProgressState GetState(CampSetId campSetId) => Camps.GetState(campSetId);

    public void CompleteMission(CampSetId campSetId, int missionIndex, IReadOnlyList<IContent> reward)
    {
        Camps.Add(campSetId, missionIndex, Now);
        contentService.ApplyContent(reward);
    }

    public void RestoreAllMissions()
    {
        Camps.CompletedMissions.Clear();
        gameStateStorage.Save();
    }

    public bool IsFirstSpawnDelayElapsed(CampSetId campSetId, int index, float delaySeconds)
    {
        var seen = GetState(campSetId).FirstSeenTimestamps;
        if (!seen.TryAdd(index, Now))
            return Now - seen[index] >= delaySeconds;
        gameStateStorage.Save();
        return false;
    }
}
