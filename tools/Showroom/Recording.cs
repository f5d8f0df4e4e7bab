using Art.Sounds;
using Engine.Desktop;

namespace Korrin.Showroom;

/// Records the game's sound while a script plays it: as a sound file, and as numbers for each second.
internal static class Recording
{
    public static void Save(EngineHost engine, SoundRecorder recorder, ScriptedInput player, Options options)
    {
        Film.Begin(engine, player, options, () => Rehearse(engine));
        var mix = new MixReport(recorder);
        var play = GlobalAudioPlayer.Player;
        GlobalAudioPlayer.Player = (name, place, pitch) =>
        {
            mix.Begun(name);
            play?.Invoke(name, place, pitch);
        };
        var direction = new Direction(player, options);
        var seconds = options.Listen!.Value;
        var stay = seconds / options.Tour.Count;
        var visited = 0;
        for (var time = 0f; time < seconds; time += Clock.RealDelta)
        {
            engine.Update();
            direction.Update();
            if (time > (visited + 1) * stay)
                direction.Visit(++visited);
            recorder.Record(Clock.RealDelta);
            mix.Follow();
            Thread.Sleep(1); // other threads speak the lines
        }
        recorder.Save(options.Sound ?? "/tmp/heard.wav");
        mix.Tell();
    }

    /// Waits for everything that is made in the background. Game time runs faster here than for a player, so it must be ready before.
    private static void Rehearse(EngineHost engine)
    {
        var shelf = Scenes.Services.Get<SoundShelf>();
        var work = Task.WhenAll([
            shelf.BakeEffects(),
            .. Assets.All<ThemeRecipe>().Select(theme => shelf.Music(theme.Path[(theme.Path.LastIndexOf('/') + 1)..])),
            .. Assets.All<BedBook>().SelectMany(book => book.Beds.Keys).Select(shelf.Bed),
        ]);
        while (!work.IsCompleted)
        {
            engine.Update();
            Thread.Sleep(12);
        }
        work.GetAwaiter().GetResult();
    }
}
