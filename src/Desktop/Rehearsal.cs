using System.Diagnostics;
using Engine.Desktop;
using Korrin.Infrastructure;

namespace Korrin.Desktop;

/// Starts the game as a player does, lets some of its time pass, and ends.
internal static class Rehearsal
{
    private const int FramesBetweenPictures = 30; // for files they are finer than a game could draw them
    private const double Late = 0.05; // seconds that a picture may take before it is felt
    private const double Step = 1 / 60.0;
    private const int MostUpdates = 5; // before a picture; what a slow machine cannot catch up on is forgotten

    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);

    public static void Play(EngineHost engine, DesktopRenderer renderer, float seconds, string? screenshot, bool hasPanel)
    {
        var isLoggedIn = false;
        EntryPointInstaller.Begin(hasPanel);
        Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() => isLoggedIn = true);
        for (var start = DateTime.UtcNow; !isLoggedIn;)
        {
            if (DateTime.UtcNow - start > LongestStart) throw new DesktopException("The game did not get beyond its loading screen.");
            engine.Update();
            engine.Draw();
        }

        if (screenshot is null)
        {
            Play(engine, seconds);
            return;
        }
        engine.Draw(); // the city
        for (var until = Clock.RealNow + seconds; Clock.RealNow < until;)
        {
            engine.Update();
            if (Clock.Frame % FramesBetweenPictures == 0) engine.Draw();
        }
        engine.Draw();
        renderer.SavePicture(screenshot);
    }

    /// As fast as a player has it. Tells when the last late picture was over.
    private static void Play(EngineHost engine, float seconds)
    {
        var smooth = TechFunnelLogger.RealtimeSinceStartupMs;
        var (watch, last, owed) = (Stopwatch.StartNew(), 0.0, 0.0);
        while (watch.Elapsed.TotalSeconds < seconds)
        {
            var now = watch.Elapsed.TotalSeconds;
            for (owed = Math.Min(owed + now - last, MostUpdates * Step); owed >= Step; owed -= Step) engine.Update();
            engine.Draw();
            last = now;
            if (watch.Elapsed.TotalSeconds - now > Late) smooth = TechFunnelLogger.RealtimeSinceStartupMs;
        }
        engine.Log.Info($"TF.Smooth=({smooth})");
    }
}
