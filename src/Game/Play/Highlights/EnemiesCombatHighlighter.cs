namespace Korrin.Session;

public interface IEnemiesCombatHighlighter
{
    void Enable();
    void Disable();
}

/// Announces once a second which groups have a member that attacks the player.
public sealed class EnemiesCombatHighlighter(ISignalObserver signalObserver, IActiveEnemyProvider activeEnemyProvider)
    : IEnemiesCombatHighlighter,
        ITick
{
    private const float CheckInterval = 1;

    private readonly HashSet<EnemyGroupId> _groupsWithAggro = [];
    private float _timeSinceLastCheck;
    private bool _isEnabled;

    public void Enable() => _isEnabled = true;

    public void Disable()
    {
        _isEnabled = false;
        _timeSinceLastCheck = 0;
    }

    public void Tick()
    {
        if (!_isEnabled)
            return;
        _timeSinceLastCheck += Clock.Delta;
        if (_timeSinceLastCheck < CheckInterval)
            return;
        _timeSinceLastCheck = 0;
        _groupsWithAggro.Clear();
        foreach (var enemy in activeEnemyProvider.ActiveEnemy)
            if (enemy.IsAlive && enemy.EnemyGroup is { } group && enemy.Unit.State.HasAgro)
                _groupsWithAggro.Add(group);
        foreach (var group in _groupsWithAggro)
            signalObserver.Fire(new ActivateEnemyGroupIndicatorsSignal(group));
    }
}
