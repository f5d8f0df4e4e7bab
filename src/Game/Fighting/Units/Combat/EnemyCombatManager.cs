/*
 * Supplies the enemies' side of combat with its targets, allies and neutrals, read from the
 * providers on each access. Construct must run before the properties are used, as the fields start
 * out null. From then until OnGone, each removed target is reported to the active skills.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Fights the targets that the enemies' brain has chosen.
public sealed class EnemyCombatManager : CombatManager
{
    private IActiveEnemyProvider _enemyProvider = null!;
    private IBotTargetsStorage _targetsStorage = null!;
    private INPCProvider _npcProvider = null!;

    public override IActiveEnemyProvider EnemyProvider => _enemyProvider;
    public override IReadOnlyList<IUnit> EnemyAround => _targetsStorage.Targets;
    public override IReadOnlyList<IUnit> Allies => _enemyProvider.AliveEnemies;
    public override IReadOnlyList<IUnit> Neutrals => _npcProvider.Units;

    public void Construct(IBotTargetsStorage targetsStorage, IActiveEnemyProvider enemyProvider, INPCProvider npcProvider)
    {
        _targetsStorage = targetsStorage;
        _enemyProvider = enemyProvider;
        _npcProvider = npcProvider;
        // OnGone takes off one subscription, so Construct should run once for each OnGone.
        targetsStorage.OnTargetRemove += OnTargetRemoved;
    }

    protected override void OnGone()
    {
        _targetsStorage.OnTargetRemove -= OnTargetRemoved;
        base.OnGone();
    }

    /// When a target is removed, the skills against it end.
    private void OnTargetRemoved(IUnit unit) => ActiveSkills?.OnTargetChanged();
}
