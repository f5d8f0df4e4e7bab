namespace Korrin.Units;

/// Leads units round each other, and moves them apart when they are too close. Units do not collide with each other.
public sealed class UnitsSpacing(IActiveEnemyProvider enemies, IBotTargetsStorage targets) : ITick
{
    /// Metres of free space between two bodies.
    private const float Air = 0.35f;

    /// Metres within which units ahead are considered.
    private const float Sight = 2.2f;

    /// Metres that must be free on the way round another unit.
    private const float Step = 0.6f;

    /// Metres a second for each metre too close.
    private const float Parting = 10;

    /// The height difference in metres from which two units ignore each other, because they are on different floors.
    private const float Floor = 2;
    private const float EdgeReach = 0.6f;
    private const float SmallestStep = 0.002f;

    /// From this number on, each unit is moved apart only in every second update, and from twice the number on in every third.
    private const int Crowd = 30;
    private const int MostTurns = 3;

    /// The greatest number of updates for one push. With more, two units would move too far apart.
    private const int LongestPush = 4;

    /// With Throng enemies within ThrongWithin metres the fight counts as crowded. Enemies are counted, and walls are checked again, once
    /// in LookEvery updates.
    private const int Throng = 20;
    private const float ThrongWithin = 40;
    private const int LookEvery = 30;

    private readonly List<IUnit> _units = [];
    private Vector3[] _places = [];
    private float[] _radii = [];
    private float _widest;

    /// The last position of each unit at which it was clear of walls.
    private Vector3[] _clearAt = [];

    /// The index of the first target. The player and companions are at the end of the list.
    private int _firstTarget;

    /// Whether there are so many enemies around the player and the companions that not all can be updated fully.
    public bool IsThronged { get; private set; }

    /// Whether searches through all enemies can be skipped in this update. In a crowd they are done only in every third one.
    public bool SparesSearch => IsThronged && Clock.Frame % MostTurns != 0;

    /// Whether the player or a companion is within so many metres.
    public bool IsNearTarget(Vector3 place, float metres)
    {
        for (var i = _firstTarget; i < _units.Count; i++)
            if (Vector3.DistanceSquared(_places[i], place) < metres * metres)
                return true;
        return false;
    }

    public void Tick()
    {
        if (Clock.Delta <= 0)
            return;
        Look();
        if (Clock.Frame % LookEvery == 0)
        {
            IsThronged = CountFighters() >= Throng;
            Array.Clear(_clearAt);
        }
        // In a crowd only half of the units are moved apart in each update, in a large crowd a third.
        var turns = Math.Min(1 + _units.Count / Crowd, MostTurns);
        for (var i = 0; i < _units.Count; i++)
        {
            var updates = _units[i].Stride.Updates;
            if (updates == 1)
                updates = i % turns == Clock.Frame % turns ? turns : 0;
            if (updates > 0 && GetsOutOfTheWay(_units[i]))
                PushApart(i, Clock.Delta * Math.Min(updates, LongestPush));
        }
    }

    /// The direction to the goal that leads round the nearest unit in the way. Its length is 1.
    public Vector2 GiveWay(IUnit unit, Vector2 way)
    {
        var place = unit.Body.Position;
        var self = IndexOf(unit);
        var direction = way.Normalized;
        if (self < 0 || direction == Vector2.Zero)
            return direction;

        var nearest = MathF.Min(Sight, way.Length());
        var side = 0f;
        for (var i = 0; i < _units.Count; i++)
        {
            var offset = _places[i] - place;
            if (i == self || MathF.Abs(offset.X) > nearest + _widest || MathF.Abs(offset.Z) > nearest + _widest)
                continue; // true for most units, so this cheap check comes first
            var flat = offset.FromAbove;
            var room = _radii[i] + _radii[self] + Air;
            var ahead = Vector2.Dot(flat, direction);
            if (ahead <= 0 || ahead >= nearest || MathF.Abs(offset.Y) > Floor)
                continue;
            var aside = flat.X * direction.Y - flat.Y * direction.X;
            if (MathF.Abs(aside) >= room)
                continue;
            // A unit on the right is passed on the left. Two units that meet head-on both keep to the right.
            nearest = ahead;
            side = (aside > 0.05f ? -1 : 1) * (1 - MathF.Abs(aside) / room);
        }
        if (side == 0)
            return direction;
        var right = new Vector2(direction.Y, -direction.X);
        var round = (direction + right * (side * (2 - nearest / Sight))).Normalized;
        return GetOpenWay(place, round.OnGround * Step).FromAbove is var open && open.LengthSquared() > Step * Step / 4
            ? open.Normalized
            : direction;
    }

    private int IndexOf(IUnit unit)
    {
        for (var i = 0; i < _units.Count; i++)
            if (ReferenceEquals(_units[i], unit))
                return i;
        return -1;
    }

    private void Look()
    {
        _units.Clear();
        for (var i = 0; i < enemies.AliveEnemies.Count; i++)
            Add(enemies.AliveEnemies[i]);
        _firstTarget = _units.Count;
        for (var i = 0; i < targets.Targets.Count; i++)
            Add(targets.Targets[i]);
        if (_places.Length < _units.Count)
        {
            _places = new Vector3[_units.Count * 2];
            _radii = new float[_units.Count * 2];
            _clearAt = new Vector3[_units.Count * 2];
        }
        _widest = Air;
        for (var i = 0; i < _units.Count; i++)
        {
            var body = _units[i].Body;
            _places[i] = body.Position;
            _radii[i] = body.Radius;
            _widest = MathF.Max(_widest, _radii[i] * 2 + Air);
        }
    }

    private int CountFighters()
    {
        var count = 0;
        for (var i = 0; i < _firstTarget; i++)
            if (IsNearTarget(_places[i], ThrongWithin) && _units[i].EnemyController is { BehaviourConfig: not null })
                count++;
        return count;
    }

    private void Add(IUnit unit)
    {
        if (unit is { IsExist: true, Body.IsExist: true })
            _units.Add(unit);
    }

    private static bool GetsOutOfTheWay(IUnit unit) =>
        !unit.IsPlayer()
        && !unit.IsStatic
        && unit is { IsActive: true, CanMove: true, State.IsOnGround: true }
        && !unit.HasAttribute(UnitAttributesUtility.ForceStopMovement);

    private void PushApart(int self, float delta)
    {
        var push = Vector2.Zero;
        var place = _places[self];
        for (var i = 0; i < _units.Count; i++)
        {
            if (MathF.Abs(_places[i].X - place.X) > _widest || MathF.Abs(_places[i].Z - place.Z) > _widest)
                continue; // true for most units, so this cheap check comes first
            if (i == self || MathF.Abs(_places[i].Y - _places[self].Y) > Floor)
                continue;
            var way = (_places[self] - _places[i]).FromAbove;
            var room = _radii[self] + _radii[i] + Air / 2;
            var distance = way.Length();
            if (distance >= room)
                continue;
            // Two units at the same position are pushed to opposite sides, depending on their order in the list.
            push += (distance > 0.01f ? way / distance : new(i > self ? 1 : -1, 0)) * (room - distance);
        }
        if (push == Vector2.Zero && place == _clearAt[self])
            return;
        var step = push == Vector2.Zero ? Vector3.Zero : GetOpenWay(_places[self], push.OnGround * (Parting * delta));
        // A hit may have moved the unit too close to a wall, so it is first moved away from there.
        if (NavMeshUtility.HumanoidMap.TryFindPoint(_places[self], EdgeReach, Areas.All, out var ground))
            step += (ground - _places[self]).Flat * (Parting * delta);
        if (step.LengthSquared() > SmallestStep * SmallestStep)
            _units[self].Body.Move(step);
        else if (push == Vector2.Zero)
            _clearAt[self] = place;
    }

    /// The part of a movement that leads neither into walls nor off roofs.
    private static Vector3 GetOpenWay(Vector3 place, Vector3 way)
    {
        var map = NavMeshUtility.HumanoidMap;
        if (!map.Cast(place, place + way, Areas.All, out var end))
            return way;
        // The rest of the movement follows the edge, which runs along the X or the Z axis.
        var left = place + way - end;
        map.Cast(end, end + new Vector3(left.X, 0, 0), Areas.All, out var aside);
        map.Cast(end, end + new Vector3(0, 0, left.Z), Areas.All, out var ahead);
        return ((Vector3.DistanceSquared(end, aside) > Vector3.DistanceSquared(end, ahead) ? aside : ahead) - place).Flat;
    }
}
