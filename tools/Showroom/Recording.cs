using Art.Sounds;
using Engine.Desktop;

namespace Korrin.Showroom;

/// What a player would hear while the game is played by a script: as a sound file, and second by second in numbers.
internal static class Recording
{
    /// Until what lasts has been made beside the game, in real time.
    private const int WarmUp = 300;

    public static void Save(EngineHost engine, SoundRecorder recorder, ScriptedInput player, Options options)
    {
        var script = options.Play!;
        Film.Begin(engine, player, options with { Play = "wait 0" });
        for (var i = 0; i < WarmUp; i++)
        {
            engine.Update();
            Thread.Sleep(12);
        }
        var begun = new List<(double Time, string Name)>();
        var start = Clock.RealNow;
        var play = GlobalAudioPlayer.Player;
        GlobalAudioPlayer.Player = (name, place, pitch) =>
        {
            begun.Add((Clock.RealNow - start, name));
            play?.Invoke(name, place, pitch);
        };
        recorder.Lasting.Clear();
        recorder.Passing.Clear();
        player.Play(script.Replace(';', '\n'));
        var seconds = options.Listen!.Value;
        for (var time = 0f; time < seconds; time += Clock.RealDelta)
        {
            engine.Update();
            recorder.Record(Clock.RealDelta);
            Thread.Sleep(2);
        }
        recorder.Save(options.Sound ?? "/tmp/heard.wav");
        Tell(recorder, begun, seconds);
    }

    private static void Tell(SoundRecorder recorder, List<(double Time, string Name)> begun, float seconds)
    {
        Console.WriteLine(" s   all lasting passing  peak  begun");
        for (var second = 0; second < (int)seconds; second++)
        {
            var (lasting, passing) = (Cut(recorder.Lasting, second), Cut(recorder.Passing, second));
            var all = new Tape([.. lasting.Channels.Zip(passing.Channels, (one, other) => one.Zip(other, (a, b) => a + b).ToArray())]);
            var names = begun.Where(sound => (int)sound.Time == second).GroupBy(sound => sound.Name).Select(same => same.Count() > 1 ? $"{same.Key}×{same.Count()}" : same.Key);
            Console.WriteLine($"{second,2} {Loudness.Loudest(all),5:0.0} {Loudness.Loudest(lasting),7:0.0} {Loudness.Loudest(passing),7:0.0} {all.Peak,5:0.00}  {string.Join(' ', names)}");
        }
    }

    private static Tape Cut(List<float> samples, int second)
    {
        var tape = new Tape(2, SoundRecorder.SamplesPerSecond);
        var from = second * SoundRecorder.SamplesPerSecond * 2;
        for (var i = 0; i < tape.Length && from + 2 * i + 1 < samples.Count; i++) (tape.Channels[0][i], tape.Channels[1][i]) = (samples[from + 2 * i], samples[from + 2 * i + 1]);
        return tape;
    }
}
