namespace Korrin.Visuals;

/// Draws a line of light around a figure, so that it stands out from every background.
public sealed class FigureRim : SceneComponent
{
    private static readonly NameId Rim = "Rim";

    /// The strength for the hero, whose rim also stays where others are hidden, and the weaker one for foes.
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
