using Engine.Desktop;
using Korrin.ProvingGround;
using Korrin.Scenarios;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A hero among enemies who only stand there and are hit, at several moments. The buttons are pressed one after the other.
internal static class SparringShot
{
    private const float SecondsBetweenPresses = 0.28f;

    /// Updates before the first picture, because poses are made in the background.
    private const int UpdatesToWarmUp = 120;
    private static readonly Vector3 Offset = new(3.6f, 1.6f, -3.6f);
    private static readonly Vector3[] Places = [new(0, 0, 6), new(4, 0, 8), new(-4, 0, 9), new(1, 0, 12), new(-1, 0, 15)];

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        if (options.Buttons.FirstOrDefault(button => !Input.Map.Actions.ContainsKey(button)) is { } unknown)
            throw new UnknownNameException("button", unknown, Input.Map.Actions.Keys);
        Course.Build();
        CourseShot.PaintAll();
        var lab = new Lab();
        lab.Camera.Look(Vector3.Forward);
        var fight = new Fight(lab, options.Figures[0], Places);
        fight.Hero.State.SetSkillEnergy(100);
        Stage.WaitFor(engine, [.. Scenes.FindAll<Figure>()]);

        var camera = new SceneObject("Watcher").Add(new SceneCamera { Order = 1 }).Transform;
        for (var i = 0; i < UpdatesToWarmUp; i++)
        {
            engine.Update();
            Thread.Sleep(5);
        }
        Routines.Start(fight.PressAll(options.Buttons, SecondsBetweenPresses));
        var shown = 0;
        var due = options.Time ?? 0.1f;
        for (var time = 0f; shown < options.Frames; time += Clock.Delta)
        {
            camera.Place = Place.Facing(fight.Hero.Body.ColliderCenter + Offset, -Offset with { Y = 0.6f - Offset.Y });
            engine.Update();
            if (time < due)
                continue;

            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++}.png");
            renderer.SavePicture(file);
            Console.WriteLine(
                $"{file}: {time:0.00} s, "
                    + $"{fight.Hero.CombatManager.ActiveSkills!.RunningSkill?.TypeName ?? fight.Hero.Movement.CurrentMoveTactic}, "
                    + $"{fight.Hero.Body.Position:0.0}, "
                    + string.Join(" ", fight.Enemies.Select(enemy => enemy.State.Health.CurrentValue))
            );
            due += options.Gap;
        }
    }
}
