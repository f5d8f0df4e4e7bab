namespace Korrin.World;

/// Shows one weather at a time. The first in the list has priority, and the next one starts only when the last has faded.
public sealed class WeatherSystem : SceneComponent
{
    private (IWeatherStarter Starter, IWeatherModel Weather)[] _weathers = [];
    private IWeatherModel? _current;
    private float _share;

    public IReadOnlyList<WeatherConfig> WeatherModels { get; init; } = [];

    public void Construct(Container container) =>
        _weathers = [.. WeatherModels.Select(config => (config.WeatherStarterModel.Create(container), config.WeatherModel))];

    protected override void OnFrame()
    {
        var wanted = FindWanted();
        if (_share <= 0)
            _current = wanted;
        if (_current is not { } weather)
            return;
        var (goal, seconds) = weather == wanted ? (1, weather.EnableTime) : (0, weather.DisableTime);
        if (_share == goal)
            return;
        _share = float.MoveTowards(_share, goal, Clock.Delta / Math.Max(seconds, 0.01f));
        weather.Show(_share);
    }

    protected override void OnGone()
    {
        _current?.Show(0);
        foreach (var (starter, _) in _weathers)
            starter.Dispose();
    }

    private IWeatherModel? FindWanted()
    {
        foreach (var (starter, weather) in _weathers)
            if (starter.IsWanted)
                return weather;
        return null;
    }
}
