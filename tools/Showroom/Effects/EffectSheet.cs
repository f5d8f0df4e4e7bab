using Engine.Desktop;

namespace Korrin.Showroom;

/// A sheet of effects in rows, each at several moments from left to right, on the body of the first figure.
internal static class EffectSheet
{
    private const float FieldOfView = 12;
    private const float ColumnWidth = 2.6f;
    private const float RowHeight = 2.9f;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        MadeAssets.AddTo(Assets);
        var effects = new EffectsPoolsManger(Assets.Load<EffectsDictionaryStorage>("Effects/Effects"), null);
        var columns = options.Frames;
        var rows = options.Effects.Count;
        var figures = new List<Figure>();
        var costume = Stage.CostumeNamed(options.Figures[0]);
        var clip = CastClips.Of(costume.Manner).Find(options.Clips[0])!;
        for (var row = 0; row < rows; row++)
        {
            Stage.AddFloor(FloorOf(row), ColumnWidth * columns);
            for (var column = 0; column < columns; column++)
                figures.Add(Stage.AddFigure(costume, new(PlaceOf(column), FloorOf(row), 0), options.View, clip, 0));
        }
        Stage.WaitFor(engine, figures);
        var height = rows * RowHeight;
        var distance =
            Math.Max(height, ColumnWidth * columns * options.Height / options.Width) / 2 / MathF.Tan(float.Radians(FieldOfView / 2));
        var camera = new SceneObject("Camera");
        camera.Transform.Place = Place.Facing(new(0, height / 2 - 0.3f + distance * 0.04f, -distance), new(0, -distance * 0.04f, distance));
        camera.Add(
            new SceneCamera
            {
                FieldOfView = FieldOfView,
                Near = 1,
                Far = 4000,
            }
        );

        // The rightmost column shows the latest moment.
        var step = (options.Time ?? 0.6f) / columns;
        for (var i = columns - 1; i >= 0; i--)
        {
            for (var row = 0; row < rows; row++)
            {
                var at = new Vector3(PlaceOf(i), FloorOf(row) + options.EffectHeight, 0);
                if (
                    effects.RetrieveElement<EffectPoolableElement>(new(options.Effects[row]), effect => effect.Transform.Position = at)
                    is null
                )
                    throw new DesktopException($"There is no effect '{options.Effects[row]}'.");
            }
            for (var passed = 0f; passed < step; passed += 1 / 60f)
                engine.Update();
        }
        engine.Draw();
        renderer.SavePicture(options.Picture!);

        float PlaceOf(int column) => (column - (columns - 1) / 2f) * ColumnWidth;
        float FloorOf(int row) => (rows - 1 - row) * RowHeight;
    }
}
