using Art.City;
using Korrin.Visuals;

namespace Korrin.World;

/// Shows the city. Without a graphics device it does nothing.
public sealed class CityPicture : SceneComponent, ISceneContent
{
    private static readonly Lock Gate = new();
    private static Task<Scenery>? _city;

    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Builds the city's scenery in the background, in the finest detail that this device can show, so that it is ready together with the
    /// scene.
    public static Task<Scenery> Prepare(bool hasCard = true)
    {
        lock (Gate)
            return _city ??= Task.Run(() => (hasCard ? null : KeptCity.Recall()) ?? CityModel.Build(isPlain: !hasCard).ToScenery());
    }

    protected override void OnCreated()
    {
        if (Device.GraphicsApi.Length > 0)
            Ready = Show();
    }

    private async Task Show() => Add(new SceneryRenderer { Scenery = await Prepare(Device.HasGraphicsCard) });
}
