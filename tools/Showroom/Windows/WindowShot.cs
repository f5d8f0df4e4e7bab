using Art.Cast;
using Engine.Desktop;
using Korrin.UI;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// Draws a single document of assets/UI as it is written, without a model.
internal static class WindowShot
{
    /// Updates until all animations of appearing are over.
    private const int Updates = 60;
    private const float RowHeight = 190;
    private const int MostWaits = 3000;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        MadeAssets.AddTo(Assets);
        Scenes.Services.Bind<ViewAnchorProviderService>();
        Scenes.Services.Bind<TutorialObjects>();
        var ui = UIInstaller.Install(Scenes.Services);
        if (options.Ink is { } ink)
            Accent.Ink.Value = ink;
        if (options.Language is { } language)
            Texts.Language = language;
        var names = options.Window.Split(',');
        for (var i = 0; i < names.Length; i++)
            Open(names[i], ui.PopupsParent.Transform, (i - (names.Length - 1) / 2f) * RowHeight, options.Figures[0]);
        for (var i = 0; i < Updates; i++)
            engine.Update();
        WaitForPortraits(engine, ui.SceneObject);
        engine.Draw();
        renderer.SavePicture(options.Picture!);
        Console.WriteLine($"{options.Picture}: {renderer.DrawCalls} draw calls, {renderer.Triangles} triangles");
    }

    private static void Open(string name, Transform parent, float height, string who)
    {
        var window = Assets.Load<SceneObject>(name).Copy(parent, Scenes.Services);
        if (window.Find<IWindowView>() is { } view)
            view.Show(null);
        else
            window.Get<UiBox>().Offset += new Vector2(0, -height);
        window.IsActive = true;
        foreach (var hero in window.FindAll<PreviewCharacterView>(In.Children))
        {
            hero.Bind(
                new()
                {
                    Figure = { Value = Portraits.Of(Assets.Load<Costume>($"Cast/Heroes/{who}"), new() { Size = 1024 }) },
                    Name = { Value = $"hero/{who}" },
                    Description = { Value = $"hero_info/{who}" },
                }
            );
        }
        foreach (var bar in window.FindAll<ValueBar>(In.Children))
            if (bar.Value == 0)
                bar.Set(0.68f);
    }

    /// Waits for portraits, which other threads paint.
    private static void WaitForPortraits(EngineHost engine, SceneObject window)
    {
        var pictures = window.FindAll<PortraitPicture>(In.Children);
        var heroes = window.FindAll<PreviewCharacterView>(In.Children);
        for (
            var i = 0;
            i < MostWaits
                && (pictures.Exists(picture => !picture.IsPainted) || heroes.Exists(hero => hero.Figure.Sprite?.Texture.Version == 0));
            i++
        )
        {
            engine.Update();
            Thread.Sleep(10);
        }
        engine.Update();
    }
}
