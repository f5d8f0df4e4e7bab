/*
 * Holds the unit attributes, scenes and views that decide about free play, and answers by name
 * whether a view excludes it.
 */
namespace Korrin.Session;

public interface IFreePlayStatusConfiguration
{
    IReadOnlyList<UnitAttribute> NotFreePlayUnitAttributes { get; }
    IReadOnlyList<SceneId> FreePlayScenes { get; }
    IReadOnlyList<ViewMediatorId> NotFreePlayViews { get; }
    bool Excludes(string viewName);
}

/// What prevents free play in the city.
public sealed class FreePlayStatusConfig : Asset, IFreePlayStatusConfiguration
{
    private HashSet<string>? _views;

    public IReadOnlyList<UnitAttribute> NotFreePlayUnitAttributes { get; init; } = [];
    public IReadOnlyList<SceneId> FreePlayScenes { get; init; } = [];
    public IReadOnlyList<ViewMediatorId> NotFreePlayViews { get; init; } = [];

    /// <summary>
    /// The set is built at the first call and then kept. Names must match exactly, including upper
    /// and lower case.
    /// </summary>
    public bool Excludes(string viewName) => (_views ??= [.. NotFreePlayViews.Select(view => (string?)view ?? "")]).Contains(viewName);
}
