namespace Korrin.Units;

/// Enemies who hold still until somebody lets them go on.
public sealed class EnemiesAtRest : IDisposable
{
    private readonly List<EnemyController> _still = [];

    /// Those who stand still already belong to somebody else.
    public void Hold(IEnumerable<EnemyController> enemies)
    {
        foreach (var enemy in enemies)
        {
            if (!enemy.EnableAI)
                continue;
            enemy.EnableAI = false;
            _still.Add(enemy);
        }
    }

    public void Dispose()
    {
        foreach (var enemy in _still)
            if (enemy.IsAlive)
                enemy.EnableAI = true;
        _still.Clear();
    }
}
