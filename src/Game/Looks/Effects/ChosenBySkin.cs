namespace Korrin.Visuals;

internal static class ChosenBySkin
{
    /// The value of the first entry for the skin; `usual` if there is no such entry or it has no value.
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
