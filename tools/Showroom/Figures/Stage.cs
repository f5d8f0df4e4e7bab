using Art.Cast;
using Korrin.Scenarios;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A floor with a figure on it.
internal static class Stage
{
    private const int MostUpdates = 5000;
    private static readonly Color FloorColor = Color.Hex("#B9AE9E");

    public static Costume CostumeNamed(string name) =>
        Assets.All<Costume>().FirstOrDefault(costume => costume.Path.EndsWith($"/{name}", StringComparison.OrdinalIgnoreCase))
        ?? Assets.Find<Costume>($"Cast/{name}")
        ?? throw new UnknownNameException("figure", name, Assets.All<Costume>().Select(costume => Path.GetFileName(costume.Path)));

    public static Art.City.Spot SpotNamed(string name) =>
        Art.City.Spots.All.FirstOrDefault(spot => spot.Id == name)
        ?? throw new UnknownNameException("place", name, Art.City.Spots.All.Select(spot => spot.Id));

    /// Waits until all figures are made.
    public static void WaitFor(EngineHost engine, List<Figure> figures)
    {
        for (var i = 0; i < MostUpdates && !figures.TrueForAll(figure => figure.IsShown); i++)
        {
            engine.Update();
            Thread.Sleep(2);
        }
    }

    public static void AddFloor(float height, float width)
    {
        var floor = new SceneObject("Floor");
        floor.Transform.Position = new(0, height - 0.02f, 0);
        floor.Transform.LocalScale = new(width, 0.04f, 6);
        var material = new Material { Shader = "solid" };
        material.Values.Set("Color", FloorColor);
        floor.Add(
            new MeshRenderer
            {
                Mesh = Mesh.Cube(),
                Materials = [material],
                CastsShadow = false,
            }
        );
    }

    public static Figure AddFigure(Costume costume, Vector3 at, float heading, AnimationClip clip, float time)
    {
        var body = new SceneObject(costume.GetType().Name);
        body.Transform.Place = new(at, Quaternion.About(Vector3.Up, heading));
        var figure = body.Add(new Figure { Costume = costume });
        if (costume.HasBody)
            figure.Strike(clip, time);
        return figure;
    }
}
