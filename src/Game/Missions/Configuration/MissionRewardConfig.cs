/*
 * Turns a mission's configured reward into one list of contents: More first, then cash, pink salt
 * and trust.
 */
namespace Korrin.Missions;

/// The reward of a mission.
public sealed record MissionRewardConfig
{
    public int Cash { get; init; }
    public int PinkSalt { get; init; }

    /// By how much the trust of each hero grows.
    public IReadOnlyDictionary<string, int> Trust { get; init; } = new Dictionary<string, int>();
    public IReadOnlyList<IContent> More { get; init; } = [];

    public IReadOnlyList<IContent> GetContent()
    {
        // A new list, so that the additions below leave the configured More unchanged.
        var content = new List<IContent>(More);
        if (Cash > 0)
            content.Add(new ResourceContent(new Cash(Cash)));
        if (PinkSalt > 0)
            content.Add(new ResourceContent(new Toxin(PinkSalt)));
        // Unlike the amounts above, a trust amount of zero still adds an entry.
        foreach (var (hero, amount) in Trust)
            content.Add(new ResourceContent(new CharacterParts(new(hero), amount)));
        return content;
    }
}
