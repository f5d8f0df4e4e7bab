namespace Korrin.Visuals;

/// Draws a line of light around a figure, so that no background swallows it.
public sealed class FigureRim : SceneComponent
{
    private static readonly NameId Rim = "Rim";

    /// Who leads the picture has all of it, and stays even where others would hide somebody; who fights has less.
    public const float Hero = 1;
    public const float Foe = 0.4f;

    public required float Strength { get; init; }

    protected override void OnStarted()
    {
        foreach (var figure in FindAll<Figure>(In.Children))
        {
            figure.IsAwaited |= Strength == Hero;
            figure.Shown += () => Light(figure);
            if (figure.IsShown)
                Light(figure);
        }
    }

    private void Light(Figure figure)
    {
        foreach (var renderer in figure.FindAll<Renderer>(In.Children))
            renderer.Overrides.Set(Rim, Strength);
    }
}
