using System.Diagnostics;
using Art.City;
using Engine.Desktop;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// Draws figures in the city, as players see them.
internal static class CityShot
{
    private const int Updates = 120;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        Graphics.Air.Mood = options.Mood;
        var spot = Stage.SpotNamed(options.Place);
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
        var turn = Quaternion.About(Vector3.Up, spot.Heading);
        var figures =
            options.Crowd > 0 ? AddCrowd(options, new(spot.Position, turn)) : AddRow(options, new(spot.Position, turn), spot.Heading);
        var camera = new SceneObject("Camera");
        camera.Transform.Place = new(spot.Position + turn * new Vector3(0, 1.7f, -options.Distance), turn);
        camera.Add(
            new SceneCamera
            {
                FieldOfView = 40,
                Near = 0.2f,
                Far = 9000,
            }
        );
        Stage.WaitFor(engine, figures);
        engine.Draw(); // clothes only move on figures that are seen
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Updates; i++)
            engine.Update();
        Console.WriteLine($"{figures.Count} figures: {watch.Elapsed.TotalMilliseconds / Updates:0.00} ms an update");
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        var all = renderer.Triangles;
        figures.ForEach(figure => figure.SceneObject.IsActive = false);
        engine.Draw();
        Console.WriteLine($"Their share: {all - renderer.Triangles} triangles with shadows and outlines");
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }

    private static List<Figure> AddRow(Options options, Place spot, float heading)
    {
        var gap = MathF.Min(1.6f, options.Distance * 1.3f / options.Figures.Count);
        return
        [
            .. options.Figures.Select(
                (name, i) =>
                {
                    var costume = Stage.CostumeNamed(name);
                    var clip =
                        CastClips.Of(costume.Manner).Find(options.Clips[i % options.Clips.Count])
                        ?? throw new DesktopException($"There is no clip '{options.Clips[i % options.Clips.Count]}'.");
                    var at = spot.Position + spot.Rotation * new Vector3((i - (options.Figures.Count - 1) / 2f) * gap, 0, i % 2 * 0.5f);
                    return Stage.AddFigure(
                        costume,
                        at,
                        heading + options.View,
                        clip,
                        options.Time ?? clip.Length * i / options.Figures.Count
                    );
                }
            ),
        ];
    }

    /// Adds passers-by, closer together near the camera.
    private static List<Figure> AddCrowd(Options options, Place spot)
    {
        var graph = Assets.Load<AnimatorGraph>("Animation/Hero");
        var figures = new List<Figure>();
        for (var i = 0; i < options.Crowd; i++)
        {
            var depth = 45 * MathF.Pow((i + 0.5f) / options.Crowd, 1.5f);
            var aside = (i * 0.618f % 1 - 0.5f) * (3 + depth * 0.9f);
            var body = new SceneObject("Body");
            body.Transform.Place = new(
                spot.Position + spot.Rotation * new Vector3(aside, 0, depth),
                spot.Rotation * Quaternion.About(Vector3.Up, i * 77)
            );
            var animator = body.Add(new Animator { Graph = graph });
            figures.Add(body.Add(new Figure { Costume = Stage.CostumeNamed(options.Figures[i % options.Figures.Count]) }));
            animator.Set("MoveForward", i % 3 * 0.5f);
        }
        return figures;
    }
}
