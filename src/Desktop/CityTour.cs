using Art.City;
using Engine.Desktop;

namespace Korrin.Desktop;

/// The city as it is seen from a named place.
internal static class CityTour
{
    public static void Start(Options options)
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
            null => GraphicsQuality.Best,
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
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
    }
}
