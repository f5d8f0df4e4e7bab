/*
 * Keeps several curves together in one list, empty unless one is given.
 */
namespace DefaultUtils;

/// Several curves.
public sealed record CurvesData
{
    public IReadOnlyList<CurveData> Curves { get; init; } = [];
}
