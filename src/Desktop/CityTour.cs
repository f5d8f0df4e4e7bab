using Art.City;
using Engine.Desktop;

namespace Korrin.Desktop;

/// The city with a free camera: mouse and arrows look, WASD, Q and E fly.
internal static class CityTour
{
    public static void Start(Options options, Task<Scenery> city)
    {
        var sight = Sight.Named(options.At);
        Graphics.Air.Mood = options.Time switch
        {
            null => sight.Mood,
            "day" => Mood.Day,
            "dusk" => Mood.Dusk,
            "night" => Mood.Dark,
            var other => throw new DesktopException($"'{other}' is no time: there are day, dusk and night."),
        };

        Graphics.Quality = options.Quality switch
        {
            null => options.Screenshot is null ? GraphicsQuality.Usual : GraphicsQuality.Best,
            "lowest" => GraphicsQuality.Lowest,
            "low" => GraphicsQuality.Low,
            "usual" => GraphicsQuality.Usual,
            "high" => GraphicsQuality.High,
            "best" => GraphicsQuality.Best,
            var other => throw new DesktopException($"'{other}' is no quality: there are lowest, low, usual, high and best."),
        };

        var camera = new SceneObject("Camera");
        camera.Transform.Place = Place.Facing(sight.Eye, sight.Target - sight.Eye);
        camera.Add(new SceneCamera { FieldOfView = sight.FieldOfView, Rise = sight.Rise, Near = 0.4f, Far = 9000 });
        if (options.Screenshot is null) camera.Add(new FreeCamera());
        new SceneObject("City").Add(new SceneryRenderer { Scenery = city.Result });
    }

    public static Scenery Build()
    {
        return CityModel.Build().ToScenery();
    }
}
