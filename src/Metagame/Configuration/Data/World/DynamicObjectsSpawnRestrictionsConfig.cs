using Newtonsoft.Json;

namespace Korrin.Common.Metagame.Configuration.Data;

/// Areas where objects of a group must not appear.
public sealed class DynamicObjectsSpawnRestrictionsConfig : Asset
{
    [JsonProperty("Restrictions")]
    private List<DynamicObjectSpawnRestrictionEntry> _restrictions = [];

    /// Whether there are any.
    public bool TryGetExcludedWorldAreas(DynamicObjectGroupId groupId, out IReadOnlyList<WorldAreaId> excludedWorldAreas)
    {
        excludedWorldAreas = _restrictions.Find(entry => entry.GroupId == groupId)?.ExcludedWorldAreas ?? [];
        return excludedWorldAreas.Count > 0;
    }

    public sealed class DynamicObjectSpawnRestrictionEntry
    {
        public DynamicObjectGroupId GroupId { get; private set; } = null!;
        public IReadOnlyList<WorldAreaId> ExcludedWorldAreas { get; private set; } = [];
    }
}
