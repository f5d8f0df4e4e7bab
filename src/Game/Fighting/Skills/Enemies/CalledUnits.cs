namespace Korrin.Units.CoreUnit.Skills;

/// The units that a skill has called and that are still alive.
internal sealed class CalledUnits
{
    private readonly List<IUnit> _units = [];

    /// With dieWithOwner the called units die together with their owner.
    public CalledUnits(IUnit owner, bool dieWithOwner = false)
    {
        if (dieWithOwner)
            owner.DeathHandler.OnDead += _ => Dismiss();
    }

    public int Count
    {
        get
        {
            _units.RemoveAll(static unit => !unit.IsExist || unit.State.IsDead);
            return _units.Count;
        }
    }

    public void Add(IUnit unit) => _units.Add(unit);

    private void Dismiss()
    {
        foreach (var unit in _units.ToArray())
            if (unit is { IsExist: true, State.IsDead: false })
                unit.DeathHandler.ForceDeath();
        _units.Clear();
    }
}
