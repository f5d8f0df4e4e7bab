using System.Globalization;
using Art.City;
using Engine.Desktop;
using Korrin.Cheats;
using Korrin.World;

namespace Korrin.Showroom;

/// Measures the cost of drawing the city at each place in eight directions, and writes the results into a file for the developers' panel.
internal static class CitySurvey
{
    private const int Settling = 60; // updates until everything has settled

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var camera = CityFlight.Begin(options);
        var (from, to) = (options.Way[0], options.Way[^1]);
        using var file = new StreamWriter(options.Survey!);
        for (var z = from.Z; z <= to.Z; z += options.Gap)
        for (var x = from.X; x <= to.X; x += options.Gap)
        {
            Vector3 at = Plan.At(x, z, from.Y).Origin;
            for (var i = 0; i < SceneRenderingPerformanceVisualizer.DirectionsCount; i++)
            {
                var angle = i * SceneRenderingPerformanceVisualizer.DirectionAngleStep;
                camera.Transform.Place = new(at, Quaternion.About(Vector3.Up, angle));
                for (var updates = x == from.X && z == from.Z && i == 0 ? Settling : 1; updates > 0; updates--)
                    engine.Update();
                engine.Draw();
                if (i == 0)
                    engine.Draw(); // the first picture also takes meshes to the card
                file.WriteLine(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"({at.X:0.0}, {at.Y:0.0}, {at.Z:0.0}),(0, {angle}, 0),{renderer.Triangles},{renderer.Triangles * 3},{renderer.DrawCalls},{renderer.ShaderChanges}"
                    )
                );
            }
        }
    }
}
