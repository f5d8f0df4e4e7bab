using Art.Cast;
using Engine.Desktop;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A picture of figures in rows: each row is one clip in moments from left to right.
internal static class FigureSheet
{
    private const float FieldOfView = 10;
    private const float RowHeight = 2.5f;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var rows = options.Figures.SelectMany(figure => options.Clips.Select(clip => (Figure: Stage.CostumeNamed(figure), Clip: clip))).ToArray();
        var columns = options.Time is null ? options.Frames : 1;
        var (top, bottom) = Part(options.Near, rows[0].Figure);
        var height = top - bottom;
        var width = height * rows.Length * options.Width / options.Height / columns;
        var figures = new List<Figure>();
        for (var row = 0; row < rows.Length; row++)
        {
            var clip = CastClips.Of(rows[row].Figure.Manner).Find(rows[row].Clip) ?? throw new DesktopException($"There is no clip '{rows[row].Clip}'.");
            var floor = (rows.Length - 1 - row) * height;
            Stage.AddFloor(floor, width * columns);
            for (var column = 0; column < columns; column++)
            {
                var time = options.Time ?? clip.Length * column / (clip.Loops ? columns : Math.Max(1, columns - 1));
                figures.Add(Stage.AddFigure(rows[row].Figure, new((column - (columns - 1) / 2f) * width, floor, 0), options.View, clip, time));
            }
            Console.WriteLine($"{rows[row].Figure.Path} {rows[row].Clip}: {clip.Length:0.00} s");
        }

        var middle = (rows.Length - 1) * height / 2 + (top + bottom) / 2;
        var distance = height * rows.Length / 2 / MathF.Tan(float.Radians(FieldOfView / 2));
        var camera = new SceneObject("Camera");
        camera.Transform.Place = Place.Facing(new(0, middle + distance * 0.04f, -distance), new(0, -distance * 0.04f, distance));
        camera.Add(new SceneCamera { FieldOfView = FieldOfView, Near = 1, Far = 4000 });

        Stage.WaitFor(engine, figures);
        if (options.Levels.Count > 0)
            for (var i = 0; i < figures.Count; i++) ShowLevel(figures[i], options.Levels[i % options.Levels.Count]);
        for (var i = 0; i < 90; i++) engine.Update(); // loose parts come to rest
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }

    private static void ShowLevel(Figure figure, int level)
    {
        var renderers = figure.FindAll<SkinnedRenderer>();
        figure.Get<DetailLevels>().Levels = [new(0, [renderers[level]])];
        for (var i = 0; i < renderers.Count; i++) renderers[i].IsOn = i == level;
    }

    private static (float Top, float Bottom) Part(string near, Costume costume)
    {
        var size = costume.Build.Height / 1.88f;
        return near switch
        {
            "head" => (1.98f * size, 1.50f * size),
            "chest" => (1.75f * size, 0.95f * size),
            "hands" => (1.10f * size, 0.60f * size),
            "feet" => (0.50f * size, -0.05f * size),
            "" => (MathF.Max(RowHeight, 1.25f * costume.Build.Height), -0.12f),
            _ => throw new DesktopException($"'{near}' is no part to look at: there are head, chest, hands and feet."),
        };
    }
}
