using Art.City;
using Engine.Desktop;
using Korrin.World;

namespace Korrin.Showroom;

/// Draws the city from a moving camera, picture by picture. Shows things that jump, flicker or block the view.
internal static class CityFlight
{
    private const int Settling = 60; // updates until everything has settled

    /// Builds the city with its traffic and people, and returns a camera in it.
    public static SceneCamera Begin(Options options)
    {
        Graphics.Air.Mood = options.Mood;
        CityPicture.Prepare().Wait();
        var city = new SceneObject("City");
        city.Add(new CityScene());
        city.Add(new CityPicture());
        city.Add(new CityTraffic { LightOnRoad = Assets.Load<Material>("World/LightOnRoad") });
        city.Add(new CityCrowd { Clearance = 2 });
        return new SceneObject("Camera").Add(
            new SceneCamera
            {
                FieldOfView = 55,
                Near = 0.15f,
                Far = 9000,
            }
        );
    }

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var camera = Begin(options);
        for (var i = 0; i < options.Frames; i++)
        {
            var at = At(options.Way, i * options.Gap);
            var ahead = At(options.Way, i * options.Gap + 1) - at;
            camera.Transform.Place = Place.Facing(at, Quaternion.About(Vector3.Up, options.From) * ahead);
            for (var updates = i == 0 ? Settling : MathF.Max((options.Time ?? 0) * 60, 1); updates > 0; updates--)
                engine.Update();
            engine.Draw();
            if (i == 0)
                engine.Draw(); // the first picture also takes meshes to the card
            var file = Path.ChangeExtension(options.Picture!, $"{i:00}.png");
            renderer.SavePicture(file);
            Console.WriteLine($"{file}: at {at:0.0}, {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
        }
    }

    /// The place so many metres after the start. Beyond the end the path continues straight on.
    private static Vector3 At(IReadOnlyList<Vector3> way, float gone)
    {
        for (var i = 0; ; i++)
        {
            Vector3 from = Plan.At(way[i].X, way[i].Z, way[i].Y).Origin;
            Vector3 to = Plan.At(way[i + 1].X, way[i + 1].Z, way[i + 1].Y).Origin;
            var length = Vector3.Distance(from, to);
            if (gone <= length || i + 2 == way.Count)
                return Vector3.Lerp(from, to, gone / length);
            gone -= length;
        }
    }
}
