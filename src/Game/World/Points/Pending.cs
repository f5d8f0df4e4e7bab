/*
 * Fulfils the interface for marks without showing anything: adding and removing both do nothing,
 * so callers can run while no mark appears.
 */
namespace Korrin.World;

/// Marks on the screen, until its edge has some.
public interface IViewportIndicatorsService
{
    void AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType);
    void RemoveIndicator(string id);
}

public sealed class PendingViewportIndicators : IViewportIndicatorsService
{
    public void AddIndicatorOnTransform(Transform targetTransform, string indicatorId, IndicatorType indicatorType) { }
    public void RemoveIndicator(string id) { }
}
