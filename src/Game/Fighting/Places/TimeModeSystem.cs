using Newtonsoft.Json;
using R3;

namespace Korrin.World;

/// The look of a scene by day or at night: its light, and the objects that exist only then.
public sealed record TimeModeState
{
    public required Mood Light { get; init; }
    public IReadOnlyList<SceneObject> Things { get; init; } = [];
}

/// Gives a scene one of two fixed lights, and the other one the next time it is loaded. Meanwhile the city's clock runs on.
public sealed class TimeModeSystem : SceneComponent, ITimeModeSystem
{
    private readonly ReactiveProperty<TimeMode> _dayTimeMode = new();
    private IEnvironmentService _environmentService = null!;
    private ITimeModeProvider _timeModeProvider = null!;

    public required SceneId SceneId { get; init; }
    public required TimeModeState Day { get; init; }
    public required TimeModeState Night { get; init; }

    public ReadOnlyReactiveProperty<TimeMode> DayTimeMode => _dayTimeMode;
    public TimeModeState ActiveTimeModeState => GetTimeModeState(ActiveTimeMode);
    public TimeMode PreviousTimeMode => ActiveTimeMode == TimeMode.Day ? TimeMode.Night : TimeMode.Day;

    [JsonIgnore]
    public TimeMode ActiveTimeMode
    {
        get => _dayTimeMode.Value;
        set => _dayTimeMode.Value = value;
    }

    public void Construct(IEnvironmentService environmentService, ITimeModeProvider timeModeProvider)
    {
        _environmentService = environmentService;
        _timeModeProvider = timeModeProvider;
    }

    public TimeModeState GetTimeModeState(TimeMode timeMode) =>
        timeMode switch
        {
            TimeMode.Day => Day,
            TimeMode.Night => Night,
            _ => throw new ArgumentOutOfRangeException(nameof(timeMode), timeMode, null),
        };

    public void SetTimeMode(TimeMode timeMode)
    {
        var state = GetTimeModeState(timeMode);
        ActiveTimeMode = timeMode;
        Graphics.Air.Room = state.Light;
        foreach (var thing in GetTimeModeState(PreviousTimeMode).Things)
            thing.IsActive = false;
        foreach (var thing in state.Things)
            thing.IsActive = true;
    }

    /// The time in this scene never moves.
    public void SetPause(bool isPaused) { }

    protected override void OnCreated()
    {
        SetTimeMode(_environmentService.RequestNextTimeMode(SceneId));
        _timeModeProvider.RegisterSystem(this);
    }

    protected override void OnGone()
    {
        _timeModeProvider.UnRegisterSystem(this);
        if (Graphics.Air.Room == ActiveTimeModeState.Light)
            Graphics.Air.Room = null;
    }
}
