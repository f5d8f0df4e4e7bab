using Art.Letters;

namespace Korrin.UI;

/// The game's own letters. Baking them takes a moment, so it is done once for the run.
public static class GameFont
{
    /// Letters of the title, which are drawn very large.
    private const string Title = "KORRIN";

    private static readonly Lock Baking = new();

    /// May be called early, on any thread that knows the engine.
    public static void Use()
    {
        lock (Baking) Font.Standard ??= new Typeface(Assets.ReadText("Letters/Typeface.json"), Assets.ReadText("Letters/Icons.json"), Title);
    }
}
