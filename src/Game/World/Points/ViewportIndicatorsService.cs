namespace Korrin.UI;

/// Marks objects in the world, on the screen or at its edge. The caller chooses the id of a mark.
public interface IViewportIndicatorsService
{
    /// All that is marked now.
    IReadOnlyList<IndicatorViewModel> Marks { get; }

    /// Adds a mark. If the id exists, that mark moves to the new target.
    IndicatorViewModel AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType);
    void ShowAlertIndicator(ShowAlertIndicatorRequest request);
    void RemoveIndicator(string id);
}

/// A mark that counts down, or that is shown only while a unit is after the player.
public readonly record struct ShowAlertIndicatorRequest(
    string Name,
    Transform Target,
    IndicatorType IndicatorType,
    IUnit? Unit = null,
    float TimerSeconds = 0,
    bool IsTimerVisible = false
);

public sealed class ViewportIndicatorsService(
    IWindowModelsFactory windowModelsFactory,
    IPlayerProvider playerProvider,
    ISignalObservable signalObservable,
    IViewportIndicatorsViewModelFactory indicatorsFactory
) : IViewportIndicatorsService, INeedInitialize, IDisposable
{
    private readonly Dictionary<string, UnitViewportIndicatorWrapper> _indicatorWrappers = [];

    private ReactiveList<IndicatorViewModel> Indicators =>
        field ??= windowModelsFactory.Build<IndicatorsPopupViewModel>(asSingle: true).Indicators;

    public IReadOnlyList<IndicatorViewModel> Marks => Indicators;

    public void Initialize()
    {
        playerProvider.OnSpawnPlayer += UpdatePlayerTransform;
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(OnSkinSelected);
    }

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= UpdatePlayerTransform;
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(OnSkinSelected);
        foreach (var wrapper in _indicatorWrappers.Values)
            wrapper.Dispose();
        _indicatorWrappers.Clear();
    }

    public IndicatorViewModel AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType)
    {
        if (Find(indicatorId) is { } known)
        {
            known.Target.Value = targetTransform;
            return known;
        }
        var added = indicatorsFactory.Create(indicatorType, indicatorId, targetTransform);
        Indicators.Add(added);
        return added;
    }

    public void ShowAlertIndicator(ShowAlertIndicatorRequest request)
    {
        if (Find(request.Name) is not null)
            return;
        var added = indicatorsFactory.Create(request.IndicatorType, request.Name, request.Target);
        added.ShowTimer.Value = request.IsTimerVisible;
        added.Timer = request.TimerSeconds;
        if (request.Unit is { } unit)
            _indicatorWrappers[request.Name] = new(this, request.Name, unit, added);
        Indicators.Add(added);
    }

    public void RemoveIndicator(string id)
    {
        if (_indicatorWrappers.Remove(id, out var wrapper))
            wrapper.Dispose();
        if (Find(id) is { } known)
            Indicators.Remove(known);
    }

    private IndicatorViewModel? Find(string id)
    {
        foreach (var indicator in Indicators)
            if (indicator.Id.Value == id)
                return indicator;
        return null;
    }

    private void OnSkinSelected()
    {
        if (playerProvider.Unit is { } player)
            UpdatePlayerTransform(player);
    }

    private void UpdatePlayerTransform(IUnit player)
    {
        foreach (var indicator in Indicators)
            indicator.PlayerTransform.Value = player.Body.Transform;
    }
}

/// The mark of an enemy who is after the player. It is removed with the enemy.
public sealed class UnitViewportIndicatorWrapper : IDisposable
{
    private readonly IViewportIndicatorsService _indicatorsService;
    private readonly CoroutineContainer _watch = new();
    private readonly string _id;
    private readonly IUnit _unit;

    public UnitViewportIndicatorWrapper(IViewportIndicatorsService indicatorsService, string id, IUnit unit, IndicatorViewModel indicator)
    {
        _indicatorsService = indicatorsService;
        _id = id;
        _unit = unit;
        unit.DeathHandler.OnDead += Remove;
        if (unit.EnemyController is { } enemy)
            _watch.Start(Watch(enemy, indicator));
    }

    public void Dispose()
    {
        _unit.DeathHandler.OnDead -= Remove;
        _watch.Stop();
    }

    private void Remove(IUnit _) => _indicatorsService.RemoveIndicator(_id);

    /// Watches the enemy while it exists. An enemy that was removed without dying loses its mark too.
    private Routine Watch(EnemyController enemy, IndicatorViewModel indicator)
    {
        while (_unit.IsExist)
        {
            // Hide the mark of an enemy who is dying but still there, and of one who can't be hurt at his post.
            indicator.IsHidden.Value =
                enemy.Data is not { IsTargetLost: false, TargetsAround.Count: > 0 }
                || _unit.State.Health.CurrentValue <= 0
                || _unit.HasAttribute(UnitAttributesUtility.ForceStopMovement) && !_unit.CanBeBeaten();
            yield return Wait.Frame;
        }
        Remove(_unit);
    }
}

public static class ViewportIndicatorsBindingUtility
{
    public static void BindViewportIndicators(Container container)
    {
        container.Bind<ViewportIndicatorsViewModelFactory>();
        container.Bind<ViewportIndicatorsService>();
    }
}
