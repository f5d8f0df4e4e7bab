using Engine.Desktop;
using Korrin.UI;

namespace Korrin.Showroom;

/// Draws one document of assets/UI alone, as it is written: no model fills it.
internal static class WindowShot
{
    /// Until everything has come in.
    private const int Updates = 60;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var ui = UIInstaller.Install(Scenes.Services);
        if (options.Ink is { } ink) Accent.Ink.Value = ink;
        if (options.Language is { } language) Texts.Language = language;
        Assets.Load<SceneObject>(options.Window).Copy(ui.PopupsParent.Transform, Scenes.Services).IsActive = true;
        for (var i = 0; i < Updates; i++) engine.Update();
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles} triangles");
    }
}
