/*
 * Holds one template for each supported unit type, from which UnitFactory copies its units.
 */
namespace Korrin.Units;

/// The templates of units.
public sealed class UnitPrefabsSettings : Asset
{
    public required SceneObject EnemyPrefab { get; init; }
    public required SceneObject PlayerPrefab { get; init; }
    public required SceneObject NpcPrefab { get; init; }
    public required SceneObject CompanionPrefab { get; init; }

    /// <summary>
    /// A new unit type needs a template and a case here; until then, asking for it throws.
    /// </summary>
    public SceneObject GetPrefab(UnitType unitType) =>
        unitType switch
        {
            UnitType.Player => PlayerPrefab,
            UnitType.Enemy => EnemyPrefab,
            UnitType.Neutral => NpcPrefab,
            UnitType.Companion => CompanionPrefab,
            _ => throw new ArgumentOutOfRangeException(nameof(unitType), unitType, null),
        };
}
