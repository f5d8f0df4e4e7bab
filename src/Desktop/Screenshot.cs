using Engine.Desktop;

namespace Korrin.Desktop;

/// Draws one picture into a file.
internal static class Screenshot
{
    public static void Take(EngineHost engine, DesktopRenderer renderer, string file)
    {
        engine.Draw();
        renderer.SavePicture(file);
        Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
    }
}
