namespace Korrin.Units.CoreUnit.Skills;

/// Enemies that a unit pulls to itself. Nothing else moves them meanwhile. Heavy enemies stay where they are.
public sealed class DrawnUnits(IUnit drawer)
{
    /// Metres left between the bodies.
    private const float Gap = 0.6f;

    private readonly CoroutineContainer _way = new();
    private IReadOnlyList<IUnit> _units = [];

    public void Draw(IEnumerable<IUnit> units, float seconds, Curve? curve = null)
    {
        LetGo();
        _units = [.. units.Where(unit => unit.IsExist && !unit.HasAttribute(UnitAttributesUtility.IgnoreKnockDown))];
        foreach (var unit in _units)
        {
            unit.Movement.DisableRootMotion = true;
            unit.State.Attributes.Hold(this, UnitAttributesUtility.TakingDamage);
        }
        _way.Start(Move(seconds, curve));
    }

    public void LetGo()
    {
        _way.Stop();
        foreach (var unit in _units)
        {
            if (!unit.IsExist)
                continue;
            unit.State.Attributes.Release(this);
            unit.Movement.DisableRootMotion = false;
        }
        _units = [];
    }

    private Routine Move(float seconds, Curve? curve)
    {
        var ways = _units.Select(unit => (unit.Body.Position, GetDestination(unit))).ToArray();
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                seconds,
                share =>
                {
                    for (var i = 0; i < _units.Count; i++)
                        _units[i].SetPosition(ways[i].Position, ways[i].Item2, curve?.At(share) ?? share);
                }
            )
        );
        LetGo();
    }

    /// The end of the way: on the line between the two, on the side of the pulled unit.
    private Vector3 GetDestination(IUnit unit) =>
        drawer.Body.Position - (drawer.Body.Position - unit.Body.Position).Normalized * (unit.Body.Radius + drawer.Body.Radius + Gap);
}
