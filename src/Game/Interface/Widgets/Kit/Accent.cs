using R3;

namespace Korrin.UI;

/// The colour of the hero in play. Widgets that can be pressed, are selected or matter have this colour.
public static class Accent
{
    public static ReactiveProperty<Color> Ink { get; } = new(Theme.Amber);

    /// Gives the interface another colour until the returned object is disposed.
    public static IDisposable Lend(Color ink)
    {
        var before = Ink.Value;
        Ink.Value = ink;
        return Disposable.Create(() => Ink.Value = before);
    }
}
