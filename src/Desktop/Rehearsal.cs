using System.Diagnostics;
using Engine.Desktop;
using Korrin.Infrastructure;

namespace Korrin.Desktop;

/// Starts the game as for a player, lets some time pass, and ends.
internal static class Rehearsal
{
    private const int FramesBetweenPictures = 30; // updates; the quality for files is too high to draw every update

    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);

    /// The time from which on players notice a late picture.
    private static readonly TimeSpan Late = TimeSpan.FromSeconds(0.05);

    public static void Play(EngineHost engine, DesktopRenderer renderer, float seconds, string? screenshot, bool hasPanel)
    {
        var isLoggedIn = false;
        EntryPointInstaller.Begin(hasPanel);
        Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() => isLoggedIn = true);
        for (var start = DateTime.UtcNow; !isLoggedIn; )
        {
            if (DateTime.UtcNow - start > LongestStart)
                throw new DesktopException("The game did not get beyond its loading screen.");
            engine.Update();
            engine.Draw();
        }

        if (screenshot is null)
        {
            Play(engine, seconds);
            return;
        }
        engine.Draw(); // the first picture of the city takes longer than others
        for (var until = Clock.RealNow + seconds; Clock.RealNow < until; )
        {
            engine.Update();
            if (Clock.Frame % FramesBetweenPictures == 0)
                engine.Draw();
        }
        engine.Draw();
        renderer.SavePicture(screenshot);
    }

    /// Runs the game at its normal speed, and notes the end of the last late picture.
    private static void Play(EngineHost engine, float seconds)
    {
        var watch = Stopwatch.StartNew();
        var smooth = TechFunnelLogger.RealtimeSinceStartupMs;
        var last = TimeSpan.Zero;
        engine.Run(() =>
        {
            if (watch.Elapsed - last > Late)
                smooth = TechFunnelLogger.RealtimeSinceStartupMs;
            last = watch.Elapsed;
            return last.TotalSeconds > seconds;
        });
        engine.Log.Info($"TF.Smooth=({smooth})");
    }
}
