namespace Korrin.Missions;

/// The weather and the haze for which missions ask. Several missions may run at once, and each takes back only its own request.
public sealed class CityMood(ISignalObserver signals)
{
    private readonly Requests<bool> _badWeather = new(false);
    private readonly Requests<Color> _haze = new(Graphics.Air.HazeColor);
    private Tween _fade;

    public void AskForBadWeather(object owner, bool isBad)
    {
        _badWeather.Ask(owner, isBad);
        TellWeather();
    }

    public void LeaveWeather(object owner)
    {
        if (_badWeather.TakeBack(owner))
            TellWeather();
    }

    public void AskForHaze(object owner, Color color, float fadeSeconds)
    {
        _haze.Ask(owner, color);
        FadeHaze(fadeSeconds);
    }

    public void LeaveHaze(object owner, float fadeSeconds)
    {
        if (_haze.TakeBack(owner))
            FadeHaze(fadeSeconds);
    }

    private void TellWeather() => signals.Fire(new SetBadWeatherSignal(_badWeather.Value));

    private void FadeHaze(float seconds)
    {
        _fade.Stop();
        _fade = Tween.Value(() => Graphics.Air.HazeColor, _haze.Value, seconds, shown => Graphics.Air.HazeColor = shown);
    }
}
