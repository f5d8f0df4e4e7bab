namespace Korrin.UI;

/// Marks the place where one kind of resource is counted.
public sealed class ViewAnchor : SceneComponent
{
    private IViewAnchorProviderService _anchorProviderService = null!;

    /// The component's own box if it is null.
    public UiBox? Anchor { get; init; }
    public required IResource Resource { get; init; }

    public void Construct(IViewAnchorProviderService anchorProviderService) => _anchorProviderService = anchorProviderService;

    protected override void OnEnabled() => _anchorProviderService.Add(Resource, Anchor ?? Get<UiBox>());

    protected override void OnDisabled() => _anchorProviderService.Remove(Resource, Anchor ?? Get<UiBox>());
}

/// The place from which rewards fly when no other is known. It counts while hidden, too.
public sealed class DefaultViewAnchor : SceneComponent
{
    private IViewAnchorProviderService _anchorProviderService = null!;
    private UiBox? _added;

    public UiBox? Anchor { get; init; }

    public void Construct(IViewAnchorProviderService anchorProviderService) => _anchorProviderService = anchorProviderService;

    /// Added once only, however often the object is shown.
    protected override void OnCreated() => _anchorProviderService.AddDefault(_added = Anchor ?? Get<UiBox>());

    protected override void OnGone()
    {
        if (_added is not null)
            _anchorProviderService.RemoveDefault(_added);
    }
}
