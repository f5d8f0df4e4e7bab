using Engine.Desktop;
using Korrin.Infrastructure;
using Korrin.Scenarios;
using Korrin.UI;

namespace Korrin.Showroom;

/// Films the whole game from its start while a script plays it. Game time runs as fast as pictures can be drawn.
internal static class Film
{
    private const int LongestStart = 3000;

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        Begin(engine, player, options);
        var direction = new Direction(player, options);
        var tableau = options.Shots.Count > 0 ? new Tableau(options) : null;
        var shown = 0;
        var due = options.Time ?? 1;
        for (var time = 0f; shown < options.Frames; time += Clock.RealDelta)
        {
            if (options.Quality is { } quality)
                Graphics.Quality = quality; // set again, because the game has chosen its own
            engine.Update();
            direction.Update();
            tableau?.Hold(shown, due - time);
            if (time < due)
                continue;
            if (options.Seen.Count == 2)
                Watch(engine, options);
            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++:00}.png");
            renderer.SavePicture(file);
            var hero = Scenes.Services.Get<IPlayerProvider>().Unit;
            var rig = Scenes.Find<CameraRig>();
            Console.WriteLine(
                $"{file}: {time:0.00} s, camera {rig?.Live?.SceneObject.Name} at {rig?.Transform.Position:0.0}, "
                    + $"{renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles, {Tell(hero)}"
            );
            due += options.Gap;
            direction.Visit(shown);
        }
    }

    /// Starts the game, sets up the situation and gives the script to the player. `prepare` runs before any figures are placed.
    public static void Begin(EngineHost engine, ScriptedInput player, Options options, Action? prepare = null)
    {
        engine.Log.Written += line =>
        {
            if (line.Level != LogLevel.Info)
                Console.WriteLine($"{line.Level}: {line.Message}{line.Error?.StackTrace?.Insert(0, "\n")}");
        };
        var situation = options.Situation;
        var isLoggedIn = false;
        EntryPointInstaller.Prepare();
        SituationNames.Check(situation);
        foreach (var place in options.Tour.Where(place => place != ""))
            SituationNames.CheckPlace(place);
        SituationNames.Check("wand", options.Wand == "" ? null : options.Wand, "Weapons");
        EntryPointInstaller.Begin(options.HasPanel);
        Scenes
            .Services.Get<ISignalObservable>()
            .Subscribe<LoginCompleteSignal>(() =>
            {
                isLoggedIn = true;
                situation.TellStory();
            });
        UpdateUntil(() => isLoggedIn);

        bool HasBegun() =>
            options.Story == "opening"
            || Scenes.Services.Get<IPlayerProvider>().Unit is { IsActive: true }
            || options.Mission is not null && (Scenes.Services.Get<ICutsceneManager>().IsPlaying || IsAtKnot());
        UpdateUntil(() => HasBegun() || Graphics.HoldsPicture);
        while (Graphics.HoldsPicture) // players see the loading picture, even if a cutscene has begun
        {
            engine.Update();
            Thread.Sleep(2); // bodies that were never made take their time
        }
        UpdateUntil(HasBegun);
        prepare?.Invoke();
        situation.Arrange();
        if (options.IsStrolling)
            Scenes.Services.Get<ISignalBus>().Fire(new ContinueTimeSignal());
        if (options.Language is { } language)
            Texts.Language = language;
        player.Play(options.Play!.Replace(';', '\n'));

        void UpdateUntil(Func<bool> isReady)
        {
            for (var frame = 0; !isReady(); frame++)
            {
                if (frame == LongestStart)
                    throw new DesktopException("The game did not get beyond its loading screen.");
                engine.Update();
                Thread.Sleep(2); // the city and its people grow on other threads
            }
        }

        static bool IsAtKnot() => Scenes.Services.Get<IViewNavigationTrackingService>().CurrentViewName == "ShapeTracer";
    }

    public static string Tell(IUnit? hero)
    {
        if (hero is null)
            return "no hero";
        var skill = hero.CombatManager.ActiveSkills?.RunningSkill?.TypeName ?? "no skill";
        // On the ground only the horizontal speed counts, because a standing hero is always pressed downwards.
        var velocity = hero.State.IsOnGround ? hero.Body.Velocity.Flat : hero.Body.Velocity;
        var foes = hero.CombatManager.EnemyAround.Where(foe => Vector3.Distance(foe.Body.Position, hero.Body.Position) < Errands.Vicinity);
        return $"{hero.Movement.CurrentMoveTactic}, at {hero.Body.Position:0.0}, {velocity.Length():0.0} m/s, {skill}, "
            + $"health {hero.State.Health.CurrentValue}, enemies: {string.Join(", ", foes.Select(TellEnemy))}";
    }

    private static string TellEnemy(IUnit enemy)
    {
        var mind = enemy.EnemyController?.DebugState.Replace("EnemyBehaviour", "").Replace("State", "");
        return $"{enemy.Stats.Preset.Id} {enemy.State.Health.CurrentValue} {mind}{(enemy.State.HasAgro ? "!" : "")}";
    }

    /// Films from a fixed place beside the hero. Its position is relative to the directions of the named place, or
    /// to the world's if the place is a point.
    private static void Watch(EngineHost engine, Options options)
    {
        if (Scenes.Find<CameraRig>() is not { } rig || Scenes.Services.Get<IPlayerProvider>().Unit is not { } hero)
            return;
        var turn = Korrin.World.Places.Find(new(options.Tour[0].Split('+')[0]))?.Rotation ?? Quaternion.Identity;
        var tripod =
            Scenes.FindAll<VirtualCamera>().Find(camera => camera.SceneObject.Name == "Tripod")
            ?? new SceneObject("Tripod").Add(new VirtualCamera { Priority = int.MaxValue, FieldOfView = options.Lens });
        Vector3 from = hero.Body.Position + turn * options.Seen[0];
        Vector3 to = hero.Body.Position + turn * options.Seen[1];
        tripod.Transform.Place = new(from, Quaternion.Look(to - from));
        foreach (var canvas in Scenes.FindAll<Canvas>())
            canvas.IsOn &= canvas.IsInWorld;
        for (var i = 0; i < 2; i++)
        {
            rig.Cut();
            engine.Update();
        }
    }
}
