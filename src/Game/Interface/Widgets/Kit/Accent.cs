using R3;

namespace Korrin.UI;

/// The colour of the hero in play: whatever can be pressed, is chosen or matters has it.
public static class Accent
{
    public static ReactiveProperty<Color> Ink { get; } = new(Theme.Amber);

    /// Lends the interface to another hero's colour, until the answer is disposed.
    public static IDisposable Lend(Color ink)
    {
        var before = Ink.Value;
        Ink.Value = ink;
        return Disposable.Create(() => Ink.Value = before);
    }
}
