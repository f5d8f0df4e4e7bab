namespace Korrin.Visuals;

internal static class ChosenBySkin
{
    /// The first one for the skin, if it is there; else the usual one.
    public static T? Choose<TEntry, T>(
        IReadOnlyList<TEntry> entries,
        CharacterSkinId? skin,
        Func<TEntry, CharacterSkinId?> skinOf,
        Func<TEntry, T?> valueOf,
        T? usual
    )
        where T : class
    {
        foreach (var entry in entries)
            if (skinOf(entry) == skin)
                return valueOf(entry) ?? usual;
        return usual;
    }
}
