using Engine.Desktop;
using Korrin.Infrastructure;

namespace Korrin.Showroom;

/// The whole game from its start, played by a script, moment by moment. Time runs as fast as pictures come.
internal static class Film
{
    private const int LongestStart = 3000;

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        engine.Log.Written += line =>
        {
            if (line.Level != LogLevel.Info) Console.WriteLine($"{line.Level}: {line.Message}");
        };
        var isLoggedIn = false;
        EntryPointInstaller.Begin();
        Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() => isLoggedIn = true);
        for (var frame = 0; !isLoggedIn; frame++)
        {
            if (frame == LongestStart) throw new DesktopException("The game did not get beyond its loading screen.");
            engine.Update();
            if (!isLoggedIn) Thread.Sleep(2); // the city grows in the background
        }

        player.Play(options.Play!.Replace(';', '\n'));
        var (shown, due) = (0, options.Time ?? 1);
        for (var time = 0f; shown < options.Frames; time += Clock.RealDelta)
        {
            engine.Update();
            if (time < due) continue;
            engine.Draw();
            var file = Path.ChangeExtension(options.Picture!, $"{shown++:00}.png");
            renderer.SavePicture(file);
            var hero = Scenes.Services.Get<IPlayerProvider>().Unit;
            Console.WriteLine($"{file}: {time:0.00} s, {hero?.Movement.CurrentMoveTactic}, at {hero?.Body.Position:0.0}, {hero?.Body.Velocity.Length():0.0} m/s");
            due += options.Gap;
        }
    }
}
