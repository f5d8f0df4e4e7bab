using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// All series of a unit, used in turn.
public interface ISeriesSystem
{
    /// The next series that the unit may use.
    bool TryGetAvailableSeries([NotNullWhen(true)] out ISkillsSeries? series);
    void OnSeriesUsed();

    /// Checks again which series the unit can use. Call it after a change of health stage or weapon.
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
            if (IsAvailableNow(_seriesIndex) && series.Count > 0 && series[0].Skill is not { IsReady: false })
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
            // A series that becomes available also gives the unit its skills.
            if (_availableSeries[i])
                _series[i].GiveSkills();
        }
    }

    /// Some conditions change without a new health stage or weapon: health itself, or a skill that is ready again.
    private bool IsAvailableNow(int index)
    {
        var isAvailable = _series[index].IsAvailable;
        if (isAvailable && !_availableSeries[index])
            _series[index].GiveSkills();
        return _availableSeries[index] = isAvailable;
    }
}
