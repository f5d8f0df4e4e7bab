namespace Korrin.Units.CoreUnit.Skills;

/// All zones where damage is announced visibly to players.
public sealed class DangerZones
{
    /// Metres to the edge of a marker: units within Reach are hit; units that evade stay Respect away.
    private const float Reach = 0.3f;
    private const float Respect = 1.2f;

    /// Metres. Units that would have to go farther stay where they are.
    private const float FarthestWay = 7;
    private const int Directions = 12;

    private readonly List<DangerZone> _zones = [];

    public void Add(DangerZone zone) => _zones.Add(zone);

    public void Remove(DangerZone zone) => _zones.Remove(zone);

    public bool IsInDanger(IUnit unit) => Covers(unit.Body.Position, unit.Body.Radius + Reach);

    public bool IsBesideDanger(IUnit unit) => Covers(unit.Body.Position, unit.Body.Radius + Respect);

    /// The nearest safe place that can be reached in a straight line.
    public bool TryFindWayOut(IUnit unit, out Vector3 place)
    {
        var start = unit.Body.Position;
        for (var metres = 1f; metres <= FarthestWay; metres++)
        for (var i = 0; i < Directions; i++)
        {
            place = start + unit.Body.Forward.Flat.Normalized.Turned(360f / Directions * i) * metres;
            if (!Covers(place, unit.Body.Radius + Respect) && !NavMeshUtility.HumanoidMap.Cast(start, place, Areas.All, out _))
                return true;
        }
        place = start;
        return false;
    }

    private bool Covers(Vector3 place, float radius)
    {
        for (var i = 0; i < _zones.Count; i++)
            if (_zones[i].Covers(place, radius))
                return true;
        return false;
    }
}
