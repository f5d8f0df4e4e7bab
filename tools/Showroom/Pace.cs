using System.Diagnostics;
using Engine.Desktop;

namespace Korrin.Showroom;

/// Measures the speed of the game while a script plays it, as for a player: on the real clock and in a window.
internal static class Pace
{
    private const int UpdatesBetween = 6; // updates between the two pictures that are compared
    private const double Late = 0.05; // seconds that a picture may take before it is felt
    private const int MostTold = 12;
    private const int MostUpdates = 5; // updates before a picture; what a slow machine cannot catch up on is forgotten

    /// Reports the cost of each picture, while game time stands still for the measurement. So a busy machine gives nearly the same result.
    public static void Compare(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options, float seconds)
    {
        Film.Begin(engine, player, options);
        var process = Process.GetCurrentProcess();
        var works = new List<double>();
        var calls = 0L;
        var triangles = 0L;
        var begin = (options.Time ?? 0) * 60;
        var stutters = new Stutters();
        for (var update = 0; update < begin + seconds * 60; update++)
        {
            engine.Update();
            if (update % UpdatesBetween != 0)
                continue;
            stutters.Updated();
            if (update < begin)
            {
                engine.Draw(); // the first picture makes shaders and bodies
                stutters.Drawn(update / 60f);
                continue;
            }
            process.Refresh();
            var before = process.TotalProcessorTime;
            engine.Draw();
            renderer.Complete();
            stutters.Drawn(update / 60f);
            process.Refresh();
            works.Add((process.TotalProcessorTime - before).TotalMilliseconds);
            calls = calls + renderer.DrawCalls;
            triangles = triangles + renderer.Triangles;
        }
        var mean = works.Average();
        works.Sort();
        Console.WriteLine(
            $"a picture: {mean:0.0} ms of all cores together, half of them at most {works[works.Count / 2]:0.0}, "
                + $"{stutters.DrawingSince(begin / 60):0.0} of the game's own thread, {calls / works.Count} calls, "
                + $"{triangles / works.Count / 1000} thousand triangles"
        );
        stutters.Tell();
    }

    public static void Measure(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options, float seconds)
    {
        Film.Begin(engine, player, options);
        // The first seconds don't count, because shaders, sounds and bodies are made then. The game plays the same length on fast and slow
        // machines.
        var begin = options.Time ?? 5;
        for (var (start, i) = (Stopwatch.StartNew(), 0); i < begin * 60; i++)
        {
            engine.Update();
            if (i % 5 == 0)
                engine.Draw();
            Thread.Sleep((int)Math.Max(i * 1000 / 60 - start.ElapsedMilliseconds, 0));
        }

        var process = Process.GetCurrentProcess();
        var watch = Stopwatch.StartNew();
        var span = Stopwatch.StartNew();
        var last = 0.0;
        var owed = 0.0;
        var pictures = 0;
        var updates = 0;
        var calls = 0L;
        var triangles = 0L;
        var updating = TimeSpan.Zero;
        var drawing = TimeSpan.Zero;
        var workUpdating = TimeSpan.Zero;
        var workDrawing = TimeSpan.Zero;
        var times = new List<double>();
        var late = new List<(double Time, double At)>();
        var garbage = new List<long>();
        var ownWork = 0.0;
        var ownDrawing = 0.0;
        var stutters = new Stutters();
        while (watch.Elapsed.TotalSeconds < seconds)
        {
            var now = watch.Elapsed.TotalSeconds;
            owed = Math.Min(owed + now - last, MostUpdates / 60.0);
            if (pictures > 0)
                times.Add(now - last);
            if (now - last > Late)
                late.Add((now - last, last));
            last = now;
            var ownBefore = ThreadTime.Milliseconds;
            Take(
                ref updating,
                ref workUpdating,
                () =>
                {
                    for (; owed >= 1 / 60.0; owed -= 1 / 60.0, updates++)
                    {
                        var before = GC.GetAllocatedBytesForCurrentThread();
                        engine.Update(isShown: owed < 2 / 60.0);
                        garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
                    }
                }
            );
            ownWork += ThreadTime.Milliseconds - ownBefore;
            stutters.Updated();
            ownBefore = ThreadTime.Milliseconds;
            Take(ref drawing, ref workDrawing, () => engine.Draw());
            ownDrawing += ThreadTime.Milliseconds - ownBefore;
            stutters.Drawn((float)now);
            pictures = pictures + 1;
            calls = calls + renderer.DrawCalls;
            triangles = triangles + renderer.Triangles;
        }
        Console.WriteLine(
            $"{late.Count} of {times.Count} pictures took more than {Late * 1000} ms until the "
                + $"next{string.Concat(late.Take(MostTold).Select(one => $"; {one.Time * 1000:0} at {one.At:0.0} s"))}"
        );
        times.Sort();
        Console.WriteLine(
            $"{pictures / last:0.0} pictures a second; the slowest twentieth took {times[times.Count * 19 / 20] * 1000:0} ms or more"
        );
        Console.WriteLine(
            $"a picture: {drawing.TotalMilliseconds / pictures:0.0} ms, of which its thread works {ownDrawing / pictures:0.0}, {workDrawing.TotalMilliseconds / pictures:0.0} ms of "
                + $"all cores together, {calls / pictures} calls, {triangles / pictures / 1000} thousand triangles"
        );
        stutters.Tell();
        var used = process.WorkingSet64 >> 20;
        Console.WriteLine($"memory: {used} MB, {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB of it objects in use");
        garbage.Sort();
        Console.WriteLine(
            $"an update: {updating.TotalMilliseconds / updates:0.00} ms, of which its thread works {ownWork / updates:0.00}, {workUpdating.TotalMilliseconds / updates:0.0} ms of "
                + $"all cores together, half of them make at most {garbage[garbage.Count / 2]} bytes of garbage"
        );

        void Take(ref TimeSpan time, ref TimeSpan work, Action action)
        {
            process.Refresh();
            var before = process.TotalProcessorTime;
            span.Restart();
            action();
            time += span.Elapsed;
            process.Refresh();
            work += process.TotalProcessorTime - before;
        }
    }
}
