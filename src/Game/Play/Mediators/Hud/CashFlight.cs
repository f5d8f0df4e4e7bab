namespace Korrin.UI.ViewMediators;

/// Lets cash fly to its counter.
public sealed class CashFlight(
    IWindowModelsFactory windowModelsFactory,
    IViewAnchorProviderService anchors,
    IResourceViewConfiguration resourceViewConfiguration,
    IWatchedScenes watched
)
{
    /// The cash flies from the default place of the open window.
    public void Start(int amount, Action? onLanded = null) => StartFrom(anchors.GetDefault()?.Transform, amount, onLanded);

    public void StartFrom(Transform? source, int amount, Action? onLanded = null)
    {
        var cash = new Cash(amount);
        var flight = new MoveResourcesConfig
        {
            Amount = amount,
            SourcePoint = watched.IsWatching ? null : source, // no flight across a cutscene
            TargetPoint = anchors.Get(cash)?.Transform,
            ResourceIcon = resourceViewConfiguration.GetIcon(cash),
        };
        windowModelsFactory.Build<MoveResourcePopupViewModel>(asSingle: true).MoveResources.Execute(flight, onLanded);
    }
}
