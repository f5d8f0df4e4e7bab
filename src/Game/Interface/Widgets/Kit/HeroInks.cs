namespace Korrin.UI;

/// The colour of each hero for the interface.
public sealed class HeroInks : Asset
{
    public IReadOnlyDictionary<string, Color> Inks { get; init; } = new Dictionary<string, Color>();

    public Color Of(CharacterId hero) => Inks.TryGetValue(hero.ToString() ?? "", out var ink) ? ink : Theme.Amber;
}
