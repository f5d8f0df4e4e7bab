namespace Korrin.Units;

/// Enemies whose behaviour is paused until this object is disposed.
public sealed class EnemiesAtRest : IDisposable
{
    private readonly List<EnemyController> _paused = [];

    /// Enemies that are already paused are skipped, because another system controls them.
    public void Hold(IEnumerable<EnemyController> enemies)
    {
        foreach (var enemy in enemies)
        {
            if (!enemy.EnableAI)
                continue;
            enemy.EnableAI = false;
            _paused.Add(enemy);
        }
    }

    public void Dispose()
    {
        foreach (var enemy in _paused)
            if (enemy.IsAlive)
                enemy.EnableAI = true;
        _paused.Clear();
    }
}
