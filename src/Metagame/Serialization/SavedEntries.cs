using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Korrin.Common.Metagame.Serialization;

/// Keeps damage in a saved game from spreading.
internal static class SavedEntries
{
    /// Removes entries that are empty or have lost the id that says what they are about, which is the first one they hold.
    public static void DropLost(IList entries, IContractResolver resolver)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
            if (IsLost(entries[i], resolver))
                entries.RemoveAt(i);
    }

    private static bool IsLost(object? entry, IContractResolver resolver)
    {
        if (entry is null)
            return true;
        if (resolver.ResolveContract(entry.GetType()) is not JsonObjectContract contract)
            return false;
        foreach (var property in contract.Properties)
            if (property.PropertyType!.IsAssignableTo(typeof(EntityId<string>)))
                return string.IsNullOrEmpty(property.ValueProvider!.GetValue(entry)?.ToString());
        return false;
    }
}
