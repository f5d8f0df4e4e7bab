namespace Korrin.UI;

/// Marks on the screen, by ids that those who set them choose.
public interface IViewportIndicatorsService
{
    /// A known id keeps its look and goes to the new target.
    IndicatorViewModel AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType);
    /// A known id changes nothing.
    void ShowAlertIndicator(ShowAlertIndicatorRequest request);
    void RemoveIndicator(string id);
}

/// With a unit the mark goes when it dies, and an enemy's is only to be seen while it has somebody to fight.
public readonly record struct ShowAlertIndicatorRequest(string Name, Transform Target, IUnit? Unit, IndicatorType IndicatorType, float TimerSeconds, bool IsTimerVisible);

public static class ViewportIndicatorsBindingUtility
{
    public static void BindViewportIndicators(Container container)
    {
        container.Bind<ViewportIndicatorsViewModelFactory>();
        container.Bind<ViewportIndicatorsService>();
    }
}

public sealed class ViewportIndicatorsService(
    IWindowProvider windowProvider, IPlayerProvider playerProvider, ISignalObservable signalObservable, IViewportIndicatorsViewModelFactory indicatorsFactory)
    : IViewportIndicatorsService, INeedInitialize, IDisposable
{
    private readonly Dictionary<string, UnitViewportIndicatorWrapper> _indicatorWrappers = [];
    private IndicatorsPopupViewModel? _viewModel;

    private ReactiveList<IndicatorViewModel> Indicators => (_viewModel ??= windowProvider.GetModel<IndicatorsPopupViewModel>(true)).Indicators;

    public void Initialize()
    {
        playerProvider.OnSpawnPlayer += OnSpawnPlayer;
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(UpdatePlayerTransform);
    }

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= OnSpawnPlayer;
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(UpdatePlayerTransform);
        foreach (var wrapper in _indicatorWrappers.Values) wrapper.Dispose();
    }

    public IndicatorViewModel AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType)
    {
        if (Find(indicatorId) is { } known)
        {
            known.Target.Value = targetTransform;
            return known;
        }
        var indicator = indicatorsFactory.Create(indicatorType, indicatorId, targetTransform);
        Indicators.Add(indicator);
        return indicator;
    }

    public void ShowAlertIndicator(ShowAlertIndicatorRequest request)
    {
        if (Find(request.Name) is not null) return;
        var indicator = indicatorsFactory.Create(request.IndicatorType, request.Name, request.Target);
        indicator.ShowTimer.Value = request.IsTimerVisible;
        indicator.Timer = request.TimerSeconds;
        if (request.Unit is { } unit) _indicatorWrappers.TryAdd(request.Name, new(this, request.Name, unit, indicator));
        Indicators.Add(indicator);
    }

    public void RemoveIndicator(string id)
    {
        if (_indicatorWrappers.Remove(id, out var wrapper)) wrapper.Dispose();
        if (Find(id) is { } indicator) Indicators.Remove(indicator);
    }

    private IndicatorViewModel? Find(string id) => Indicators.FirstOrDefault(indicator => indicator.Id.Value == id);

    private void OnSpawnPlayer(IUnit player) => UpdatePlayerTransform();

    private void UpdatePlayerTransform()
    {
        foreach (var indicator in Indicators) indicator.PlayerTransform.Value = playerProvider.Unit?.Body.Transform;
    }
}
