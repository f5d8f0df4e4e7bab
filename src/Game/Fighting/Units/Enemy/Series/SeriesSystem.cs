using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// All series of a unit, used in turn.
public interface ISeriesSystem
{
    /// The next series that the unit may use.
    bool TryGetAvailableSeries([NotNullWhen(true)] out ISkillsSeries? series);
    void OnSeriesUsed();

    /// Looks which series it may use, after its health or weapon has changed.
    void RefreshAvailableSeries();
}

public sealed class SeriesSystem : ISeriesSystem
{
    private readonly List<SkillsSeries> _series = [];
    private readonly List<bool> _availableSeries = [];
    private int _seriesIndex;

    public SeriesSystem(IUnit unit, IReadOnlyList<SkillsSeriesConfig>? configs, Container container)
    {
        foreach (var config in configs ?? [])
        {
            if (config.IsAvailable is { } condition)
                container.Inject(condition);
            var series = new SkillsSeries(unit, config);
            if (series.IsAvailable)
                series.GiveSkills();
            _series.Add(series);
            _availableSeries.Add(true);
        }
    }

    public bool TryGetAvailableSeries([NotNullWhen(true)] out ISkillsSeries? series)
    {
        for (var i = 0; i < _series.Count; i++)
        {
            series = _series[_seriesIndex];
            if (_availableSeries[_seriesIndex] && series.Count > 0 && series[0].Skill is not { IsReady: false })
                return true;
            OnSeriesUsed();
        }
        series = null;
        return false;
    }

    public void OnSeriesUsed()
    {
        if (++_seriesIndex >= _series.Count)
            _seriesIndex = 0;
    }

    public void RefreshAvailableSeries()
    {
        for (var i = 0; i < _series.Count; i++)
        {
            _availableSeries[i] = _series[i].IsAvailable;
            // A series that was out of reach until now brings its skills along.
            if (_availableSeries[i])
                _series[i].GiveSkills();
        }
    }
}
