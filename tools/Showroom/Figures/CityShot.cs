using Art.City;
using Engine.Desktop;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// Figures in their surroundings: what players see.
internal static class CityShot
{
    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        Graphics.Air.Mood = options.Hour switch { "dusk" => Mood.Dusk, "night" => Mood.Dark, _ => Mood.Day };
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
        var spot = Spots.Get(options.Place);
        var turn = Quaternion.About(Vector3.Up, spot.Heading);
        var gap = MathF.Min(1.6f, options.Distance * 1.3f / options.Figures.Count);
        var figures = new List<Figure>();
        for (var i = 0; i < options.Figures.Count; i++)
        {
            var costume = Stage.CostumeNamed(options.Figures[i]);
            var name = options.Clips[i % options.Clips.Count];
            var clip = CastClips.Of(costume.Manner).Find(name) ?? throw new DesktopException($"There is no clip '{name}'.");
            var at = spot.Position + turn * new Vector3((i - (options.Figures.Count - 1) / 2f) * gap, 0, i % 2 * 0.5f);
            figures.Add(Stage.AddFigure(costume, at, spot.Heading + options.View, clip, options.Time ?? clip.Length * i / options.Figures.Count));
        }
        var camera = new SceneObject("Camera");
        camera.Transform.Place = new(spot.Position + turn * new Vector3(0, 1.7f, -options.Distance), turn);
        camera.Add(new SceneCamera { FieldOfView = 40, Near = 0.2f, Far = 9000 });
        Stage.WaitFor(engine, figures);
        for (var i = 0; i < 90; i++) engine.Update();
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }
}
