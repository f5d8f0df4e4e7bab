using Engine.Desktop;

namespace Korrin.Desktop;

/// Draws one picture into a file.
internal static class Screenshot
{
    public static void Take(EngineHost engine, DesktopRenderer renderer, string file)
    {
        engine.Update();
        engine.Draw();
        renderer.SavePicture(file);
        if (Environment.GetEnvironmentVariable("BENCH") is { } n)
        {
            for (var round = 0; round < 4; round++)
            {
                var watch = System.Diagnostics.Stopwatch.StartNew();
                for (var i = 0; i < int.Parse(n); i++) engine.Draw();
                Console.WriteLine($"{watch.Elapsed.TotalMilliseconds / int.Parse(n):0.0} ms a picture");
            }
        }
        Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }
}
