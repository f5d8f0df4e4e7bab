namespace Korrin.UI;

/// The colour that each hero gives to the interface.
public sealed class HeroInks : Asset
{
    public IReadOnlyDictionary<string, Color> Inks { get; init; } = new Dictionary<string, Color>();

    public Color Of(CharacterId hero) => Inks.TryGetValue(hero.ToString() ?? "", out var ink) ? ink : Theme.Amber;
}
