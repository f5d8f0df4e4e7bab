/*
 * Keeps the boxes that resources fly from and to, in one list for each kind of resource and one
 * for defaults. The last box added wins: after adding A and B, Get gives B, and once B is removed
 * it gives A again. Find supplies the list for Get, Add and Remove.
 */
namespace Korrin.UI;

/// Places of the interface that resources fly from and to.
public interface IViewAnchorProviderService
{
    /// The newest one for this kind of resource.
    UiBox? Get(IResource resource);
    UiBox? GetDefault();
    void Add(IResource resource, UiBox anchor);
    void AddDefault(UiBox anchor);
    void Remove(IResource resource, UiBox anchor);
    void RemoveDefault(UiBox anchor);
}

public sealed class ViewAnchorProviderService : IViewAnchorProviderService
{
    private readonly List<(IResource Resource, List<UiBox> Anchors)> _anchors = [];
    private readonly List<UiBox> _defaultRectTransforms = [];

    public UiBox? Get(IResource resource) => Find(resource).LastOrDefault();

    public UiBox? GetDefault() => _defaultRectTransforms.LastOrDefault();

    public void Add(IResource resource, UiBox anchor) => Find(resource).Add(anchor);

    public void AddDefault(UiBox anchor) => _defaultRectTransforms.Add(anchor);

    public void Remove(IResource resource, UiBox anchor) => Find(resource).Remove(anchor);

    public void RemoveDefault(UiBox anchor) => _defaultRectTransforms.Remove(anchor);

    /// <summary>
    /// The first resource asked for stands for its kind from then on. An unknown kind gets an empty
    /// list, even when only Get or Remove asks; Get then returns null.
    /// </summary>
    private List<UiBox> Find(IResource resource)
    {
        foreach (var (known, anchors) in _anchors)
            if (known.IsMatch(resource))
                return anchors;
        _anchors.Add((resource, []));
        return _anchors[^1].Anchors;
    }
}
