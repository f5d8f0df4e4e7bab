namespace Korrin.Visuals;

/// Draws a line of light around whoever the player is, so that no background swallows them, and has them made before all others.
public sealed class HeroRim : SceneComponent
{
    private static readonly NameId Rim = "Rim";

    protected override void OnStarted()
    {
        foreach (var figure in FindAll<Figure>(In.Children))
        {
            figure.IsAwaited = true;
            figure.Shown += () => Light(figure);
            if (figure.IsShown)
                Light(figure);
        }
    }

    private static void Light(Figure figure)
    {
        foreach (var renderer in figure.FindAll<Renderer>(In.Children))
            renderer.Overrides.Set(Rim, 1);
    }
}
