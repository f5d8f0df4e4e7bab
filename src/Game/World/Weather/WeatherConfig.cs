namespace Korrin.World;

/// A weather, and what starts it.
public sealed record WeatherConfig(IWeatherStarterModel WeatherStarterModel, IWeatherModel WeatherModel);

/// How a weather changes the air, on top of the effects of the time of day.
public interface IWeatherModel
{
    /// Seconds in which the weather fades in, and out.
    float EnableTime { get; }
    float DisableTime { get; }

    /// From 0 to 1.
    void Show(float share);
}

/// Sand in the air, as inside the storm around Sand Island, or fog of any colour, or both.
public sealed record DustStormWeatherModel : IWeatherModel
{
    public float EnableTime { get; init; } = 12;
    public float DisableTime { get; init; } = 12;

    /// The amount of sand, as a share of that storm's.
    public float Density { get; init; } = 1;
    public Color FogColor { get; init; } = Color.White;

    /// How far one sees in the fog, in metres; 0 for no fog.
    public float FogEndDistance { get; init; }

    public void Show(float share)
    {
        Graphics.Air.Dust = Density * share;
        if (FogEndDistance > 0)
            Graphics.Air.Fog = new(FogColor, FogEndDistance, share);
    }
}

public interface IWeatherStarterModel
{
    IWeatherStarter Create(Container container);
}

/// Says when its weather is needed.
public interface IWeatherStarter : IDisposable
{
    bool IsWanted { get; }
}
