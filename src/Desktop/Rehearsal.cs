using Engine.Desktop;
using Korrin.Infrastructure;

namespace Korrin.Desktop;

/// Starts the game as a player does, lets some of its time pass, and ends.
internal static class Rehearsal
{
    private const int FramesBetweenPictures = 30;

    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);

    public static void Play(EngineHost engine, DesktopRenderer renderer, float seconds, string? screenshot)
    {
        var isLoggedIn = false;
        EntryPointInstaller.Begin();
        Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() => isLoggedIn = true);
        for (var start = DateTime.UtcNow; !isLoggedIn;)
        {
            if (DateTime.UtcNow - start > LongestStart) throw new DesktopException("The game did not get beyond its loading screen.");
            engine.Update();
            engine.Draw();
        }
        engine.Draw(); // the city

        for (var until = Clock.RealNow + seconds; Clock.RealNow < until;)
        {
            engine.Update();
            if (Clock.Frame % FramesBetweenPictures == 0) engine.Draw();
        }
        if (screenshot is null) return;
        engine.Draw();
        renderer.SavePicture(screenshot);
    }
}
