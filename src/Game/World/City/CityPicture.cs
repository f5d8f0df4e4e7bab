using Art.City;

namespace Korrin.World;

/// Shows the city. Without a graphics device it stays away.
public sealed class CityPicture : SceneComponent, ISceneContent
{
    private static readonly Lazy<Task<Scenery>> City = new(() => Task.Run(() => CityModel.Build().ToScenery()));

    public Task Ready { get; private set; } = Task.CompletedTask;

    /// Lets the city grow in the background, so that it is there when the scene is.
    public static Task Prepare() => City.Value;

    protected override void OnCreated()
    {
        if (Device.GraphicsApi.Length > 0) Ready = Show();
    }

    private async Task Show() => Add(new SceneryRenderer { Scenery = await City.Value });
}
