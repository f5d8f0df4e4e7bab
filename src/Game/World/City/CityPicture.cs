using Art.City;

namespace Korrin.World;

/// Shows the city. Without a graphics device it stays away.
public sealed class CityPicture : SceneComponent
{
    protected override void OnCreated()
    {
        if (Device.GraphicsApi.Length > 0) Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
    }
}
