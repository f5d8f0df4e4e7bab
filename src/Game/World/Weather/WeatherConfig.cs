namespace Korrin.World;

/// A weather, and what brings it.
public sealed record WeatherConfig(IWeatherStarterModel WeatherStarterModel, IWeatherModel WeatherModel);

/// What a weather does to the air, over whatever the hour makes of that.
public interface IWeatherModel
{
    /// Seconds in which the weather comes, and goes.
    float EnableTime { get; }
    float DisableTime { get; }

    /// From 0 to 1.
    void Show(float share);
}

/// Sand in the air, as behind the wall of the standing storm.
public sealed record DustStormWeatherModel : IWeatherModel
{
    public float EnableTime { get; init; } = 12;
    public float DisableTime { get; init; } = 12;

    /// How much sand there is, as a share of the standing storm's.
    public float Density { get; init; } = 1;

    public void Show(float share) => Graphics.Air.Dust = Density * share;
}

public interface IWeatherStarterModel
{
    IWeatherStarter Create(Container container);
}

/// Tells when its weather is wanted.
public interface IWeatherStarter : IDisposable
{
    bool IsWanted { get; }
}
