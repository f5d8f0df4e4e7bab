/*
 * Supplies a hero's side with its enemies, allies and neutrals by reading them from the providers
 * given to Construct.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// The combat manager of units that fight the player's enemies.
public abstract class HeroesCombatManager : CombatManager
{
    private IActiveEnemyProvider _enemyProvider = null!;
    private ICompanionsManager? _companionsManager;
    private INPCProvider _npcProvider = null!;

    public override IActiveEnemyProvider EnemyProvider => _enemyProvider;
    public override IReadOnlyList<IUnit> EnemyAround => _enemyProvider.AliveEnemies;
    /// <summary>
    /// Without a companions manager the list is empty, not null.
    /// </summary>
    public override IReadOnlyList<IUnit> Allies => _companionsManager?.Companions ?? [];
    public override IReadOnlyList<IUnit> Neutrals => _npcProvider.Units;

    /// <summary>
    /// Must run before the properties are read, because the enemy and NPC providers are null until
    /// then.
    /// </summary>
    public void Construct(IActiveEnemyProvider enemyProvider, INPCProvider npcProvider, ICompanionsManager? companionsManager = null)
    {
        _enemyProvider = enemyProvider;
        _companionsManager = companionsManager;
        _npcProvider = npcProvider;
    }
}
