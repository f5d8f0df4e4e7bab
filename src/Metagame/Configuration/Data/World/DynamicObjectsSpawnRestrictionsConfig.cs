/*
 * Looks up, for a group of objects, the world areas that are closed to it.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

/// Areas where objects of a group must not appear.
public sealed class DynamicObjectsSpawnRestrictionsConfig : Asset
{
    public List<DynamicObjectSpawnRestrictionEntry> Restrictions { get; init; } = [];

    /// Whether there are any.
    public bool TryGetExcludedWorldAreas(DynamicObjectGroupId groupId, out IReadOnlyList<WorldAreaId> excludedWorldAreas)
    {
        // The first entry of the group decides, so areas split over two entries are not merged. A
        // group without an entry gets an empty list, not null, and the method returns false.
        excludedWorldAreas = Restrictions.Find(entry => entry.GroupId == groupId)?.ExcludedWorldAreas ?? [];
        return excludedWorldAreas.Count > 0;
    }

    public sealed class DynamicObjectSpawnRestrictionEntry
    {
        public DynamicObjectGroupId GroupId { get; init; } = null!;
        public IReadOnlyList<WorldAreaId> ExcludedWorldAreas { get; init; } = [];
    }
}
