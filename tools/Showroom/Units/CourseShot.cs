using Engine.Desktop;
using Korrin.ProvingGround;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A hero on the obstacle course, at several moments, as the player would see it or from the side.
internal static class CourseShot
{
    private static readonly Vector3 Behind = new(1.2f, 2.6f, -6);
    private static readonly Vector3 Beside = new(5, 0.9f, -1.5f);
    private static readonly Color[] Colors = [Color.Hex("#B9AE9E"), Color.Hex("#C9A27A"), Color.Hex("#8FA7A0"), Color.Hex("#A98C8C")];

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        Course.Build();
        PaintAll();
        var lab = new Lab();
        lab.Camera.Look(Vector3.Forward);
        var hero = lab.MakeHero(options.Figures[0], Vector3.Up * 0.5f);
        Stage.WaitFor(engine, [.. Scenes.FindAll<Figure>()]);

        var pilot = new Pilot(lab, hero);
        var offset = options.View == 90 ? Beside : Behind;
        var camera = new SceneObject("Watcher").Add(new SceneCamera { Order = 1 }).Transform;
        var shown = 0;
        var due = options.Time ?? 1;
        for (var time = 0f; shown < options.Frames; time += Clock.Delta)
        {
            pilot.Steer();
            camera.Place = Place.Facing(hero.Body.ColliderCenter + offset, -offset with { Y = 0.6f - offset.Y });
            engine.Update();
            if (time < due)
                continue;

            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++}.png");
            renderer.SavePicture(file);
            Console.WriteLine($"{file}: {time:0.0} s, {hero.Movement.CurrentMoveTactic}, {hero.Body.Position}");
            due += options.Gap;
        }
    }

    public static void PaintAll()
    {
        foreach (var collider in Scenes.FindAll<Collider>())
            Paint(collider);
    }

    private static void Paint(Collider collider)
    {
        var material = new Material { Shader = "solid" };
        material.Values.Set("Color", Colors[collider.SceneObject.Id % Colors.Length]);
        var shape = new SceneObject("Shape", collider.Transform);
        shape.Transform.LocalScale = collider.Shape.Size;
        shape.Add(new MeshRenderer { Mesh = Mesh.Cube(), Materials = [material] });
    }
}
