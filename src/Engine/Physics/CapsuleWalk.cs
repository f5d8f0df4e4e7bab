namespace Engine.Physics;

/// One move of a capsule. Works out where it ends and what it runs into.
internal ref struct CapsuleWalk(PhysicsWorld world, CapsuleMover mover, Solid solid, Vector3 offset)
{
    private const int MostSlides = 8;
    private const int MostPushes = 8;

    /// Metres below the feet within which ground counts.
    private const float GroundReach = 0.04f;

    /// The least upward part of an edge's normal on which a capsule stands. With less the edge is beside the capsule, which slides off.
    private const float EdgeHold = 0.5f;

    /// Metres by which the feet may be inside a collider with `OnlyCarries` and still stand on it.
    private const float MostSunk = 0.05f;

    /// A capsule lands on a collider with `OnlyCarries` only if it comes down at least so many metres for each metre forwards. A flatter
    /// movement passes from the side.
    private const float LeastDescent = 0.25f;
    private const float Shortest = 1e-5f;
    private const float LeastStep = 1e-3f;

    private readonly float _floorHeight = MathF.Cos(float.Radians(mover.SteepestSlope)) - 1e-4f;
    private readonly bool _lands = mover.IsGrounded || offset.Y <= -LeastDescent * offset.Flat.Length();
    private Solid _solid = solid;

    public readonly Vector3 Position => _solid.Center;

    /// Moves out of overlapping walls and floors, by the shortest way.
    public void Recover()
    {
        for (var i = 0; i < MostPushes && IsIn(out var gap); i++)
            _solid.Center -= gap.Normal * gap.Distance;
    }

    public void Go()
    {
        Span<Vector3> walls = stackalloc Vector3[MostSlides];
        var left = offset;
        var hasFloor = false;
        var floor = Vector3.Zero;
        for (var slide = 0; slide < MostSlides && left.Length() > Shortest; slide++)
        {
            if (!Sweep(left, out var touch, out var other))
            {
                _solid.Center += left;
                return;
            }
            mover.RanInto(other);
            var done = left.Normalized * touch.Distance;
            _solid.Center += done;
            left -= done;

            var isFloor = touch.Normal.Y >= _floorHeight;
            if (!isFloor && offset.Y <= 0)
            {
                if (ClimbStep(ref left))
                    continue;
                if (IsFloor(touch, other, EdgeHold))
                    left.Y = 0;
            }
            walls[slide] = isFloor ? touch.Normal : WallOf(touch.Normal, left);
            left = isFloor && left.Y <= 0 ? AlongFloor(left, touch.Normal) : Slide(left, walls[slide]);
            // A capsule that runs uphill into a wall is not lifted by the rest of its movement.
            if (isFloor)
                floor = touch.Normal;
            else if (offset.Y <= 0 && floor.HasLength)
                left = AlongFloor(left, floor);
            hasFloor |= touch.Normal.Y > EdgeHold;
            // Leaning walls may push a capsule back a little while it rises in a corner or falls along them. The move then ends.
            if (!StaysClear(ref left, walls[..(slide + 1)]) || Vector3.Dot(left, offset.Y > 0 || !hasFloor ? offset : offset.Flat) < 0)
                return;
        }
    }

    public readonly bool FindGround() => Sweep(Vector3.Down * GroundReach, out var touch, out var other) && IsFloor(touch, other, EdgeHold);

    /// The movement along a floor: gravity does not pull the capsule down the slope, and slopes do not slow it.
    private static Vector3 AlongFloor(Vector3 way, Vector3 normal) => way with { Y = -(normal.X * way.X + normal.Z * way.Z) / normal.Y };

    private static Vector3 Slide(Vector3 way, Vector3 wall) => way - wall * Vector3.Dot(way, wall);

    /// The normal with which a surface blocks the movement. A surface that would lift the capsule, but is too steep to walk on, counts as
    /// an upright wall.
    private static Vector3 WallOf(Vector3 normal, Vector3 way) =>
        normal.Y > 0 && Slide(way, normal).Y > MathF.Max(0, way.Y) ? normal.Flat.Normalized : normal;

    /// Removes the parts of a movement that lead into the walls met so far. In a corner of two walls only the line between them is left;
    /// with three walls nothing is left.
    private static bool StaysClear(ref Vector3 way, ReadOnlySpan<Vector3> walls)
    {
        var last = walls[^1];
        for (var i = 0; i < walls.Length - 1; i++)
        {
            if (Vector3.Dot(way, walls[i]) >= -Shortest)
                continue;
            way = way.Along(Vector3.Cross(last, walls[i]));
            foreach (var wall in walls)
                if (Vector3.Dot(way, wall) < -Shortest)
                    return false;
        }
        return true;
    }

    /// Tries to climb a step: up, forwards and down again. It succeeds only if this ends on a floor further on.
    private bool ClimbStep(ref Vector3 left)
    {
        var start = _solid.Center;
        var ahead = left.Flat;
        if (mover.StepHeight <= 0 || ahead.Length() <= Shortest)
            return false;

        var highest = start.Y - _solid.Half.Y - _solid.Radius + mover.StepHeight + Gap.Touching;
        var lift = Sweep(Vector3.Up * mover.StepHeight, out var touch, out _) ? touch.Distance : mover.StepHeight;
        _solid.Center += Vector3.Up * lift;
        if (Sweep(ahead, out touch, out _))
            ahead = ahead.Normalized * touch.Distance;
        _solid.Center += ahead;
        // If the capsule has not moved forwards, it has only closed the tiny gap before a wall. Counted as a step, this would keep it from
        // sliding along the wall.
        if (
            ahead.Length() > Shortest
            && Sweep(Vector3.Down * lift, out touch, out var ground)
            && lift - touch.Distance > LeastStep
            && touch.Point.Y <= highest
            && IsFloor(touch, ground, 0)
        )
        {
            _solid.Center += Vector3.Down * touch.Distance;
            left = left.Flat - ahead;
            return true;
        }
        _solid.Center = start;
        return false;
    }

    /// Whether the capsule can stand on the touched surface. On an edge the top surface counts, if the edge is touched steeply enough from
    /// above.
    private readonly bool IsFloor(in Touch touch, Collider other, float hold)
    {
        const float beyond = 0.01f;
        const float above = 0.05f;
        if (touch.Normal.Y >= _floorHeight)
            return true;
        if (touch.Normal.Y <= hold)
            return false;
        var probe = new Solid
        {
            Center = touch.Point - touch.Normal.Flat.Normalized * beyond + Vector3.Up * above,
            Rotation = Quaternion.Identity,
        };
        return new Motion(probe, Vector3.Down).Meets(world.Colliders.Solid(other.Slot), above * 2, out var top)
            && top.Normal.Y >= _floorHeight;
    }

    private readonly bool IsIn(out Gap deepest)
    {
        deepest = new(-2 * Gap.Touching, default, default);
        var walk = world.Colliders.Tree.In(_solid.Bounds, world.LayersMetBy(mover), stackalloc int[SolidTree.Usual]);
        while (walk.Next(out var slot))
        {
            var other = world.Colliders.Collider(slot);
            if (other is CapsuleMover || other.Carrier is { IsKinematic: false } || !Blocks(other))
                continue;
            if (Gap.IsWithin(deepest.Distance, _solid, world.Colliders.Solid(slot), out var gap) && Holds(other, gap.Point, gap.Normal))
                deepest = gap;
        }
        return deepest.Normal != Vector3.Zero;
    }

    private readonly bool Sweep(Vector3 way, out Touch nearest, out Collider hit)
    {
        nearest = default;
        hit = null!;
        var length = way.Length();
        var motion = new Motion(_solid, way / length, AtStart.Blocking);
        var walk = world.Colliders.Tree.Along(
            _solid.Bounds,
            motion.Direction,
            world.LayersMetBy(mover),
            stackalloc (int, float)[SolidTree.Usual]
        );
        while (walk.Next(length, out var slot))
        {
            var other = world.Colliders.Collider(slot);
            if (
                !Blocks(other)
                || !motion.Meets(world.Colliders.Solid(slot), length, out var touch)
                || !Holds(other, touch.Point, touch.Normal)
            )
                continue;
            nearest = touch;
            hit = other;
            length = touch.Distance;
        }
        return hit is not null;
    }

    /// Whether the other collider holds the capsule at the touched point. One with `OnlyCarries` does so only from above.
    private readonly bool Holds(Collider other, Vector3 point, Vector3 normal) =>
        !other.OnlyCarries
        || _lands
            && normal.Y >= _floorHeight
            && Vector3.Dot(_solid.Center - Vector3.Up * _solid.Half.Y - point, normal) > _solid.Radius - MostSunk;

    private readonly bool Blocks(Collider other) =>
        !other.IsTrigger && other != mover && other.IsFelt && world.CanMeet(mover, other) && !other.Transform.IsWithin(mover.Transform);
}
