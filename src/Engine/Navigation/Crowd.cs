namespace Engine.Navigation;

/// All walkers at work. In every update each takes its wish and gives way to those whom it would run into.
internal sealed class Crowd : EngineModule
{
    /// How far ahead a walker looks, in seconds and in metres.
    private const float Foresight = 2.5f;
    private const float Sight = 6;

    /// A walker changes its velocity at most by so much, in metres a second, each second.
    private const float Acceleration = 20;

    /// Two walkers that overlap go back this share of the overlap each second.
    private const float Parting = 10;
    private const float Squeeze = 0.5f;
    private const float TimeToSqueeze = 3;
    private const int MostSeen = 24;

    /// How much a touch in one second weighs against a change of the whole velocity.
    private const float Caution = 0.6f;
    private const float LeftIsWorse = 0.05f;
    private static readonly float[] Turns = [0, 0.35f, -0.35f, 0.7f, -0.7f, 1.1f, -1.1f, 1.6f, -1.6f];
    private static readonly float[] Paces = [1, 0.5f];

    private readonly List<Walker> _walkers = [];
    private Vector2[] _places = [];
    private Vector2[] _velocities = [];

    public void Add(Walker walker) => _walkers.Add(walker);

    public void Remove(Walker walker) => _walkers.Remove(walker);

    /// Comes after routines have given their orders, and before anything is posed.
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
            // A walker who stands lets others pass round him.
            if (wish != Vector2.Zero)
                wish = GiveWay(i, wish);
            _walkers[i].Aim = Vector2.MoveTowards(_velocities[i], wish, Acceleration * delta).OnGround;
        }
        // Walkers are moved first, and listeners of what they enter are told later: so nobody leaves the list here.
        foreach (var walker in _walkers)
            walker.Step(delta, ref mayBake);
    }

    /// The best velocity: of some directions and speeds the one that is near to the wish and runs into nobody soon.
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
                // Going to the right costs a little less, so two who meet head on agree.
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

    /// Finds the walkers in sight, and the way out of those who stand too close.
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
            // Of two on the same spot the older one goes to one side, the younger to the other.
            push += (distance > 0.01f ? way / distance : new Vector2(i > self ? 1 : -1, 0)) * ((room - distance) * Parting);
        }
        return count;
    }

    /// How far apart two walkers keep. One who has been held up for long squeezes through.
    private float Room(int self, int other)
    {
        var squeeze = MathF.Max(_walkers[self].Held, _walkers[other].Held) / TimeToSqueeze;
        return (_walkers[self].Radius + _walkers[other].Radius) * (1 - Squeeze * squeeze.Clamped01);
    }

    /// The price of a velocity: higher the sooner it would touch somebody, if both give way by half.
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
