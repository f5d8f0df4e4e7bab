using Engine.Desktop;
using Korrin.ProvingGround;
using Korrin.Scenarios;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// The first figure hits the second one. Shows the victim at several moments.
internal static class HitShot
{
    private const string Ragdoll = "Ragdoll";
    private const float Reach = 1.2f;
    private static readonly Vector3 Offset = new(-0.6f, 2.2f, -7.5f);

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        if (options.Hits.FirstOrDefault(hit => hit != Ragdoll && !LabHits.All.ContainsKey(hit)) is { } unknown)
            throw new UnknownNameException("hit", unknown, LabHits.All.Keys.Append(Ragdoll));
        Course.Build();
        CourseShot.PaintAll();
        var lab = new Lab();
        lab.Camera.Look(Vector3.Forward);
        var victim = lab.MakeEnemy(options.Figures.ElementAtOrDefault(1) ?? "Clerk", new(Reach / 2, 0, -40));
        var side = Quaternion.About(Vector3.Up, options.From) * -Vector3.Right;
        var attacker = lab.MakeHero(options.Figures[0], victim.Body.Position + side * Reach);
        attacker.Body.Forward = -side;
        victim.Body.Forward = -Vector3.Right;
        Stage.WaitFor(engine, [.. Scenes.FindAll<Figure>()]);
        var camera = new SceneObject("Watcher").Add(new SceneCamera { Order = 1, FieldOfView = 40 }).Transform;
        camera.Place = Place.Facing(victim.Body.Position + Offset + Vector3.Right * 1.5f, -Offset with { X = 0, Y = 1.4f - Offset.Y });
        foreach (var unit in (IUnit[])[attacker, victim])
            unit.Animator.Driver.CullingMode = AnimatorCulling.Nothing;
        for (var i = 0; i < 30; i++)
            engine.Update();

        var hits = new Queue<string>(options.Hits);
        string? blow = null;
        attacker.Animator.AnimationEvent += what =>
        {
            if (what != AnimatorEventsConfig.CHECK_FOR_HIT || blow is null)
                return;
            if (blow == Ragdoll)
                Topple(victim);
            else
                Console.WriteLine($"{blow} reaches {LabHits.Strike(attacker, blow).Count}");
            blow = null;
        };
        var shown = 0;
        var due = options.Time ?? 0.05f;
        var next = 0f;
        for (var time = 0f; shown < options.Frames; time += Clock.Delta)
        {
            if (time >= next && hits.TryDequeue(out blow))
            {
                attacker.Animator.SetTrigger("ComboAttack", 0);
                next += options.Pause;
            }
            engine.Update();
            if (time < due)
                continue;
            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++:00}.png");
            renderer.SavePicture(file);
            var reactions = string.Join(
                ", ",
                victim.CombatManager.ReactionManager!.ActiveReactions.Select(reaction => reaction.GetType().Name)
            );
            Console.WriteLine(
                $"{file}: {time:0.00} s, {victim.Health.CurrentHp} health, {reactions}, {victim.Body.Position}, "
                    + $"{string.Join(' ', victim.State.Attributes.Attributes)}"
            );
            due += options.Gap;
        }
    }

    /// Makes a victim fall: it loses all tension, and then gets a push.
    private static void Topple(IUnit victim)
    {
        var doll = victim.RagdollController!;
        doll.Construct();
        doll.EnableRagdoll();
        doll.ParentBody?.Push(new(120, 60, 0));
    }
}
