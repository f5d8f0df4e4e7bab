namespace Korrin.UI;

/// Where a kind of resource is counted.
public sealed class ViewAnchor : SceneComponent
{
    private IViewAnchorProviderService _anchorProviderService = null!;

    /// Its own box if none is given.
    public UiBox? Anchor { get; init; }
    public required IResource Resource { get; init; }

    public void Construct(IViewAnchorProviderService anchorProviderService) => _anchorProviderService = anchorProviderService;

    protected override void OnEnabled() => _anchorProviderService.Add(Resource, Anchor ?? Get<UiBox>());

    protected override void OnDisabled() => _anchorProviderService.Remove(Resource, Anchor ?? Get<UiBox>());
}

/// Where rewards come from unless something else is known. Hidden it still counts.
public sealed class DefaultViewAnchor : SceneComponent
{
    private IViewAnchorProviderService _anchorProviderService = null!;
    private UiBox? _added;

    public UiBox? Anchor { get; init; }

    public void Construct(IViewAnchorProviderService anchorProviderService) => _anchorProviderService = anchorProviderService;

    /// Added only once, however often it is shown.
    protected override void OnCreated() => _anchorProviderService.AddDefault(_added = Anchor ?? Get<UiBox>());

    protected override void OnGone()
    {
        if (_added is not null)
            _anchorProviderService.RemoveDefault(_added);
    }
}
