namespace Engine.Navigation;

/// All active walkers. In every update each walker starts from its wished velocity and avoids the others.
internal sealed class Crowd : EngineModule
{
    /// How far ahead a walker avoids others, in seconds and in metres.
    private const float Foresight = 2.5f;
    private const float Sight = 6;

    /// The greatest change of a walker's velocity, in metres a second, each second.
    private const float Acceleration = 20;

    /// The speed at which overlapping walkers move apart, as a multiple of the overlap each second.
    private const float Parting = 10;

    /// The share of its distance to others that a walker gives up after it has been held up for `TimeToSqueeze` seconds.
    private const float Squeeze = 0.5f;
    private const float TimeToSqueeze = 3;
    private const int MostSeen = 24;

    /// The cost of touching another walker in one second, compared with a change of the whole velocity.
    private const float Caution = 0.6f;
    private const float LeftIsWorse = 0.05f;

    /// The velocities that a walker compares: turned from the wished one by these angles in radians, at these shares of its speed.
    private static readonly float[] Turns = [0, 0.35f, -0.35f, 0.7f, -0.7f, 1.1f, -1.1f, 1.6f, -1.6f];
    private static readonly float[] Paces = [1, 0.5f];

    private readonly List<Walker> _walkers = [];
    private Vector2[] _places = [];
    private Vector2[] _velocities = [];

    public void Add(Walker walker) => _walkers.Add(walker);

    public void Remove(Walker walker) => _walkers.Remove(walker);

    /// Runs after routines have given their orders, and before anything is posed.
    public override void Animate()
    {
        var delta = Current.Clock.Delta;
        if (delta <= 0 || _walkers.Count == 0)
            return;
        if (_places.Length < _walkers.Count)
        {
            _places = new Vector2[_walkers.Count * 2];
            _velocities = new Vector2[_walkers.Count * 2];
        }
        var mayBake = true;
        for (var i = 0; i < _walkers.Count; i++)
        {
            _walkers[i].Think(delta, ref mayBake);
            _places[i] = _walkers[i].Position.FromAbove;
            _velocities[i] = _walkers[i].Aim.FromAbove;
        }
        for (var i = 0; i < _walkers.Count; i++)
        {
            var wish = _walkers[i].Wish.FromAbove;
            // A standing walker does not avoid others: they pass round it.
            if (wish != Vector2.Zero)
                wish = GiveWay(i, wish);
            _walkers[i].Aim = Vector2.MoveTowards(_velocities[i], wish, Acceleration * delta).OnGround;
        }
        // Moving raises no events yet: listeners of triggers are called later. So no walker is removed from the list during this loop.
        foreach (var walker in _walkers)
            walker.Step(delta, ref mayBake);
    }

    /// The best velocity among some directions and speeds: close to the wished one, and without a collision soon.
    private Vector2 GiveWay(int self, Vector2 wish)
    {
        Span<int> near = stackalloc int[MostSeen];
        var count = FindNear(self, near, out var push);
        if (count == 0)
            return wish;

        var best = Vector2.Zero;
        var least = 1 + Cost(self, Vector2.Zero, near[..count]);
        foreach (var turn in Turns)
        {
            foreach (var pace in Paces)
            {
                var (sin, cos) = MathF.SinCos(turn);
                var velocity = new Vector2(wish.X * cos + wish.Y * sin, wish.Y * cos - wish.X * sin) * pace;
                // Turning right costs a little less, so that two walkers who meet head on choose different sides.
                var cost = Vector2.Distance(velocity, wish) / wish.Length() + (turn < 0 ? LeftIsWorse : 0);
                if (cost < least)
                    cost += Cost(self, velocity, near[..count]);
                if (cost < least)
                {
                    best = velocity;
                    least = cost;
                }
            }
        }
        return best + push;
    }

    /// Finds the walkers in sight, and the push away from those that are too close.
    private int FindNear(int self, Span<int> near, out Vector2 push)
    {
        var place = _places[self];
        var count = 0;
        push = default;
        for (var i = 0; i < _walkers.Count && count < near.Length; i++)
        {
            var way = place - _places[i];
            if (i == self || way.LengthSquared() > Sight * Sight)
                continue;
            near[count++] = i;
            var room = Room(self, i);
            var distance = way.Length();
            if (distance >= room)
                continue;
            // Two walkers on the same spot are pushed in opposite directions, by their order in the list.
            push += (distance > 0.01f ? way / distance : new Vector2(i > self ? 1 : -1, 0)) * ((room - distance) * Parting);
        }
        return count;
    }

    /// The distance that two walkers keep. A walker that has been held up for long keeps less, and squeezes through.
    private float Room(int self, int other)
    {
        var squeeze = MathF.Max(_walkers[self].Held, _walkers[other].Held) / TimeToSqueeze;
        return (_walkers[self].Radius + _walkers[other].Radius) * (1 - Squeeze * squeeze.Clamped01);
    }

    /// The cost of a velocity: the sooner it would touch another walker, the higher, if both give way by half.
    private float Cost(int self, Vector2 velocity, ReadOnlySpan<int> near)
    {
        var soonest = Foresight;
        foreach (var other in near)
        {
            var approach = velocity * 2 - _velocities[self] - _velocities[other];
            soonest = MathF.Min(soonest, TimeUntil(_places[other] - _places[self], approach, Room(self, other)));
        }
        return Caution * (1 / MathF.Max(soonest, 0.05f) - 1 / Foresight);
    }

    private static float TimeUntil(Vector2 way, Vector2 approach, float room)
    {
        var towards = Vector2.Dot(way, approach);
        var speed = approach.LengthSquared();
        var gap = way.LengthSquared() - room * room;
        if (towards <= 0)
            return Foresight;
        if (gap <= 0)
            return 0;
        var root = towards * towards - speed * gap;
        return root < 0 ? Foresight : (towards - MathF.Sqrt(root)) / speed;
    }
}
