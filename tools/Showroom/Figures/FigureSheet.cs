using Art.Cast;
using Engine.Desktop;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A sheet of figures in rows: each clip at several moments from left to right, or all figures once, side by side.
internal static class FigureSheet
{
    private const float FieldOfView = 10;
    private const float RowHeight = 2.5f;

    private readonly record struct Cell(Costume Costume, AnimationClip Clip, float Time);

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var cells = Cells(options).ToArray();
        var columns = Math.Min(Math.Max(options.Columns, options.Frames), cells.Length);
        var rows = (cells.Length + columns - 1) / columns;
        var tallest = cells.Max(cell => cell.Costume.Build.Height);
        var (top, bottom) = Part(options.Near, tallest);
        var height = top - bottom;
        var width = height * rows * options.Width / options.Height / columns;
        var figures = new List<Figure>();
        for (var row = 0; row < rows; row++)
        {
            var floor = (rows - 1 - row) * height;
            Stage.AddFloor(floor, width * columns);
            for (var column = 0; column < columns && row * columns + column < cells.Length; column++)
            {
                var cell = cells[row * columns + column];
                figures.Add(
                    Stage.AddFigure(
                        cell.Costume,
                        new(
                            (column - (columns - 1) / 2f) * width,
                            floor + (options.Near is "head" or "chest" ? tallest - cell.Costume.Build.Height : 0),
                            0
                        ),
                        options.View,
                        cell.Clip,
                        cell.Time
                    )
                );
            }
        }

        var middle = (rows - 1) * height / 2 + (top + bottom) / 2;
        var distance = height * rows / 2 / MathF.Tan(float.Radians(FieldOfView / 2));
        var camera = new SceneObject("Camera");
        camera.Transform.Place = Place.Facing(new(0, middle + distance * 0.04f, -distance), new(0, -distance * 0.04f, distance));
        camera.Add(
            new SceneCamera
            {
                FieldOfView = FieldOfView,
                Near = 1,
                Far = 4000,
            }
        );

        Stage.WaitFor(engine, figures);
        for (var i = 0; i < figures.Count; i++)
            ShowLevel(figures[i], options.Levels.Count > 0 ? options.Levels[i % options.Levels.Count] : 0);
        engine.Draw(); // clothes only move on figures that are seen
        for (var i = 0; i < 90; i++)
            engine.Update();
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }

    private static IEnumerable<Cell> Cells(Options options)
    {
        foreach (var figure in options.Figures)
        {
            var costume = Stage.CostumeNamed(figure);
            foreach (var name in options.Clips)
            {
                var clip = CastClips.Of(costume.Manner).Find(name) ?? throw new DesktopException($"There is no clip '{name}'.");
                Console.WriteLine($"{costume.Path} {name}: {clip.Length:0.00} s");
                if (options.Time is { } time)
                {
                    yield return new(costume, clip, time);
                    continue;
                }
                for (var i = 0; i < options.Frames; i++)
                    yield return new(costume, clip, clip.Length * i / (clip.Loops ? options.Frames : Math.Max(1, options.Frames - 1)));
            }
        }
    }

    private static void ShowLevel(Figure figure, int level)
    {
        var renderers = figure.FindAll<SkinnedRenderer>();
        level = Math.Min(level, renderers.Count - 1);
        figure.Get<DetailLevels>().Levels = [new(0, [renderers[level]])];
        for (var i = 0; i < renderers.Count; i++)
            renderers[i].IsOn = i == level;
    }

    private static (float Top, float Bottom) Part(string near, float tall)
    {
        var size = tall / 1.88f;
        return near switch
        {
            "head" => (1.98f * size, 1.50f * size),
            "chest" => (1.75f * size, 0.95f * size),
            "hands" => (1.10f * size, 0.60f * size),
            "feet" => (0.50f * size, -0.05f * size),
            "" => (MathF.Max(RowHeight, 1.15f * tall), -0.12f),
            _ => throw new DesktopException($"'{near}' is no part to look at: there are head, chest, hands and feet."),
        };
    }
}
