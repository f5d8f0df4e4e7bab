/*
 * Refreshes the series system once on construction and then on events of the unit's health stage
 * and weapons, until Dispose removes the handlers.
 */
namespace Korrin.Units;

/// Updates the available series when the unit reaches another health stage or changes its weapon.
public sealed class UnitStateChangeNotifier : IDisposable
{
    private readonly IUnit _unit;
    private readonly ISeriesSystem _seriesSystem;
    private int _currentStage;

    public UnitStateChangeNotifier(IUnit unit, ISeriesSystem seriesSystem)
    {
        _unit = unit;
        _seriesSystem = seriesSystem;
        // This refresh does not depend on the stage: the next call returns early for stage 0, the
        // initial value of _currentStage.
        seriesSystem.RefreshAvailableSeries();
        HealthStageChanged(unit.State.HealthStage);
        unit.State.OnHealthStageChange += HealthStageChanged;
        unit.Weapons?.ReplaceWeapon += WeaponChanged;
        unit.Weapons?.Dropped += WeaponLost;
    }

    public void Dispose()
    {
        _unit.State.OnHealthStageChange -= HealthStageChanged;
        _unit.Weapons?.ReplaceWeapon -= WeaponChanged;
        _unit.Weapons?.Dropped -= WeaponLost;
    }

    private void HealthStageChanged(int stage)
    {
        // An event that repeats the stage is ignored: going from 1 to 2 refreshes, a second 2 does
        // not.
        if (stage == _currentStage)
            return;
        _currentStage = stage;
        _seriesSystem.RefreshAvailableSeries();
    }

    private void WeaponLost(WeaponController weapon) => _seriesSystem.RefreshAvailableSeries();

    private void WeaponChanged(WeaponController? current, WeaponController? last) => _seriesSystem.RefreshAvailableSeries();
}
