using R3;

namespace Korrin.World;

/// Is lit at dusk and put out at dawn.
public sealed class Lantern : SceneComponent
{
    private const float Seconds = 2.5f;

    private ITimeModeProvider _timeModeProvider = null!;
    private IDisposable? _listener;
    private ITimeModeSystem? _hours;

    public required Light Light { get; init; }
    public float IntensityAtNight { get; init; } = 1.4f;
    public float IntensityAtDay { get; init; }

    public void Construct(ITimeModeProvider timeModeProvider) => _timeModeProvider = timeModeProvider;

    protected override void OnStarted() => Light.Intensity = IntensityAtDay;

    protected override void OnFrame()
    {
        if (_timeModeProvider.TimeModeSystem == _hours) return;
        _listener?.Dispose();
        _hours = _timeModeProvider.TimeModeSystem;
        _listener = _hours?.DayTimeMode.Subscribe(Follow);
    }

    protected override void OnGone() => _listener?.Dispose();

    private void Follow(TimeMode mode) =>
        Tween.Value(() => Light.Intensity, mode == TimeMode.Night ? IntensityAtNight : IntensityAtDay, Seconds, intensity => Light.Intensity = intensity).TiedTo(Light);
}
