using R3;

namespace Korrin.World;

/// Is lit at dusk and put out at dawn. Each lantern has a slightly different time.
public sealed class Lantern : SceneComponent
{
    private const float LongestDelay = 1;

    private ITimeModeProvider _timeModeProvider = null!;
    private IDisposable? _listener;
    private ITimeModeSystem? _hours;

    public required Light Light { get; init; }
    public float TransitionDuration { get; init; } = 0.1f;
    public float IntensityAtNight { get; init; } = 1.4f;
    public float IntensityAtDay { get; init; }

    /// The lantern is lit by day instead.
    public bool Invert { get; init; }

    public void Construct(ITimeModeProvider timeModeProvider) => _timeModeProvider = timeModeProvider;

    protected override void OnStarted() => Light.Intensity = IntensityAt(TimeMode.Day);

    protected override void OnFrame()
    {
        if (_timeModeProvider.TimeModeSystem == _hours)
            return;
        _listener?.Dispose();
        _hours = _timeModeProvider.TimeModeSystem;
        _listener = _hours?.DayTimeMode.Subscribe(mode => Follow(mode).Forget());
    }

    protected override void OnGone() => _listener?.Dispose();

    private float IntensityAt(TimeMode mode) => mode == TimeMode.Night != Invert ? IntensityAtNight : IntensityAtDay;

    private async Task Follow(TimeMode mode)
    {
        if (await Wait.Seconds(RandomServiceProvider.GetDefault().Range(0, LongestDelay)).Unless(Gone))
            Tween
                .Value(() => Light.Intensity, IntensityAt(mode), TransitionDuration, intensity => Light.Intensity = intensity)
                .TiedTo(Light);
    }
}

/// Objects that are there only by day, and others only at night. They change only when the player is too far away to see it.
public sealed class DayAndNightThings : SceneComponent
{
    private const float Unseen = 45; // metres

    private ITimeModeProvider _timeModeProvider = null!;
    private TimeMode? _shown;

    public IReadOnlyList<SceneObject> ByDay { get; init; } = [];
    public IReadOnlyList<SceneObject> AtNight { get; init; } = [];

    public void Construct(ITimeModeProvider timeModeProvider) => _timeModeProvider = timeModeProvider;

    protected override void OnFrame()
    {
        if (_timeModeProvider.TimeModeSystem?.ActiveTimeMode is not { } mode || mode == _shown)
            return;
        if (
            _shown is not null
            && Graphics.MainCamera is { } camera
            && Vector3.DistanceSquared(camera.Transform.Position, Transform.Position) < Unseen * Unseen
        )
            return;
        _shown = mode;
        foreach (var thing in ByDay)
            thing.IsActive = mode == TimeMode.Day;
        foreach (var thing in AtNight)
            thing.IsActive = mode == TimeMode.Night;
    }
}
