using System.Diagnostics;
using Engine.Desktop;

namespace Korrin.Showroom;

/// Measures the cost of updates while a script plays the game without a window. Also reports the final state of the world, because the same
/// work must give the same state.
internal static class Effort
{
    private const float Beginning = 6; // seconds until all figures are there and have their bodies
    private const int MakingPause = 8; // milliseconds after each update for work on other threads, because game time runs faster here

    public static void Measure(EngineHost engine, ScriptedInput player, Options options, float seconds)
    {
        Film.Begin(engine, player, options);
        var share = Math.Min(options.Pictures * Clock.RealDelta, 1);
        var direction = new Direction(player, options);
        for (var begin = Clock.Now + (options.Time ?? Beginning); Clock.Now < begin; Thread.Sleep(MakingPause))
            Step();

        var process = Process.GetCurrentProcess();
        var count = (int)(seconds / Clock.RealDelta);
        var works = new double[count];
        var garbage = new long[count];
        var before = process.TotalProcessorTime;
        for (var i = 0; i < count; i++)
        {
            var work = ThreadTime.Milliseconds;
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            Step();
            works[i] = ThreadTime.Milliseconds - work;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        process.Refresh();
        var all = (process.TotalProcessorTime - before).TotalMilliseconds / count;
        var mean = works.Average();
        Array.Sort(works);
        Array.Sort(garbage);
        Console.WriteLine(
            $"an update: {mean:0.00} ms of the game's own thread, half of them at most {works[count / 2]:0.00} and a tenth {works[count / 10]:0.00}, {all:0.0} ms of all cores together; half of them make at most {garbage[count / 2]} bytes of garbage"
        );
        Console.WriteLine($"the world after {Clock.Frame} updates: {Scenes.StateHash:x16}");

        void Step()
        {
            engine.Update(isShown: (int)(Clock.Frame * share) != (int)((Clock.Frame + 1) * share));
            direction.Update();
        }
    }
}
