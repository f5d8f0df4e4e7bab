namespace Korrin.UI;

/// Shows the mark of an enemy while it fights, and takes it away when it dies.
internal sealed class UnitViewportIndicatorWrapper : IDisposable
{
    private readonly IViewportIndicatorsService _indicatorsService;
    private readonly string _id;
    private readonly IUnit _unit;
    private readonly IndicatorViewModel _indicator;
    private readonly EnemyController? _enemyController;
    private readonly CoroutineContainer _watch = new();

    public UnitViewportIndicatorWrapper(IViewportIndicatorsService indicatorsService, string id, IUnit unit, IndicatorViewModel indicator)
    {
        (_indicatorsService, _id, _unit, _indicator) = (indicatorsService, id, unit, indicator);
        _enemyController = unit.Body.Transform.Find<EnemyController>();
        unit.DeathHandler.OnDead += OnDead;
        if (_enemyController is not null) _watch.Start(Watch());
    }

    private bool HasAggro => _enemyController?.Data is { IsTargetLost: false, TargetsAround.Count: > 0 };

    public void Dispose()
    {
        _watch.Stop();
        _unit.DeathHandler.OnDead -= OnDead;
    }

    private void OnDead(IUnit unit) => _indicatorsService.RemoveIndicator(_id);

    private Routine Watch()
    {
        while (_enemyController.IsAlive)
        {
            _indicator.IsHidden.Value = !HasAggro;
            yield return Wait.Frame;
        }
    }
}
