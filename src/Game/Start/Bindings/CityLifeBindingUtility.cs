namespace Korrin.World;

/// Binds the people and cars of the city.
public static class CityLifeBindingUtility
{
    public static void BindCityLife(Container container)
    {
        container.Bind<SceneGridService>();
        container.Bind<SmallTalk>();
        container.Bind<CityCrowdPool>();
        container.Bind<CityCrowdService>();
        container.Bind<DynamicObjectsService>();
        container.Bind<NavigationService>();
    }
}
