using Engine.Desktop;
using Korrin.UI;

namespace Korrin.Showroom;

/// Draws one document of assets/UI alone, as it is written: no model fills it.
internal static class WindowShot
{
    /// Until everything has come in.
    private const int Updates = 60;
    private const int MostWaits = 3000;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        var ui = UIInstaller.Install(Scenes.Services);
        if (options.Ink is { } ink) Accent.Ink.Value = ink;
        if (options.Language is { } language) Texts.Language = language;
        var window = Assets.Load<SceneObject>(options.Window).Copy(ui.PopupsParent.Transform, Scenes.Services);
        if (window.Find<IWindowView>() is { } view) view.Show(null);
        window.IsActive = true;
        for (var i = 0; i < Updates; i++) engine.Update();
        WaitForPortraits(engine, window);
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles} triangles");
    }

    /// They are painted on other threads.
    private static void WaitForPortraits(EngineHost engine, SceneObject window)
    {
        var pictures = window.FindAll<PortraitPicture>(In.Children);
        for (var i = 0; i < MostWaits && pictures.Exists(picture => !picture.IsPainted); i++)
        {
            engine.Update();
            Thread.Sleep(10);
        }
        engine.Update();
    }
}
