namespace Korrin.Units;

public interface IEnemyGroupService
{
    /// The members of a group that are in play now.
    List<IUnit> Get(EnemyGroupId groupId);
}

public sealed class EnemyGroupService(IActiveEnemyProvider activeEnemyProvider) : IEnemyGroupService
{
    public List<IUnit> Get(EnemyGroupId groupId) =>
        [.. activeEnemyProvider.ActiveEnemy.Where(enemy => enemy.EnemyGroup == groupId).Select(enemy => enemy.Unit)];
}
