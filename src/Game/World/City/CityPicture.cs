using Art.City;
using Korrin.Visuals;

namespace Korrin.World;

/// Shows the city. Without a graphics device it stays away.
public sealed class CityPicture : SceneComponent, ISceneContent
{
    private static readonly Lock Gate = new();
    private static Task<Scenery>? _city;

    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Lets the city grow in the background, so that it is there when the scene is, as fine as this device can ever show it.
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
