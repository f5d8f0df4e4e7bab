namespace Korrin.Features.InGameEventTracking;

/// Skills that are not counted because they say nothing about the player, such as those that run all the time.
public sealed class PlayerSkillUseGameEventTrackConfig : Asset
{
    public IReadOnlyList<SkillModel> IgnoredSkills { get; init; } = [];

    public bool IsIgnored(string key) => IgnoredSkills.Any(skill => skill.Key == key);
}

/// Counts each skill that the player's hero begins.
public sealed class PlayerSkillUseGameEventTrackController(
    IPlayerProvider playerProvider,
    IGameEventTrackSystem eventTracker,
    PlayerSkillUseGameEventTrackConfig config
) : INeedInitialize, IDisposable
{
    public void Initialize() => playerProvider.Subscribe<SkillStartSignal>(Record);

    public void Dispose() => playerProvider.Unsubscribe<SkillStartSignal>(Record);

    private void Record(SkillStartSignal signal)
    {
        var key = signal.Skill.Key is { Length: > 0 } own ? own : signal.Skill.TypeName;
        if (!config.IsIgnored(key))
            eventTracker.RecordSkillUse(key);
    }
}
