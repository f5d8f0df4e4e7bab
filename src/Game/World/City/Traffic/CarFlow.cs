using Art.City;

namespace Korrin.World;

/// The cars on all lanes of the city. They keep their distance, and stop at traffic lights and in front of people.
public sealed class CarFlow
{
    /// Metres a second: the usual speed, and that in a bend.
    private const float Cruise = 10.5f;
    private const float BendSpeed = 4.5f;

    /// Metres a second, each second: speeding up, the usual braking, and the hardest.
    private const float Acceleration = 2.4f;
    private const float Braking = 4;
    private const float Hardest = 10;

    /// Metres: to the car ahead, from the stop line to the lane's end, and before that line where drivers look at the lights.
    private const float Gap = 1.6f;
    private const float StopLine = 6.2f;
    private const float Outlook = 30;

    /// Metres between cars at the start of the game.
    private const float Closest = 9;
    private const float Farthest = 58;

    /// How often a car far from people is updated: every so many frames in general, and more often on a crossing or shortly before it,
    /// within this many metres from the end of the lane.
    private const int Pause = 8;
    private const int PauseSoon = 2;
    private const float Soon = Outlook + StopLine;

    /// Cars farther from the camera than this many metres are updated less often, except within a margin before the point where they have
    /// to brake: otherwise they would run into each other.
    private const int FarPause = 16;
    private const float Far = 120;
    private const float Margin = 4;

    /// Seconds for which a car without a driver reserves a crossing.
    private const double Claim = 1;

    private readonly Car?[] _last = new Car?[Lanes.All.Count];

    /// For each path over a crossing the number of cars that are on it or about to enter it.
    private readonly int[] _crossers = new int[Lanes.All.Count];

    /// For each lane the metres that its cars need when they queue, including cars on their way to it, so that no car has to stop on a
    /// crossing.
    private readonly float[] _queues = new float[Lanes.All.Count];
    private readonly int[] _crossing = new int[Plan.Avenues.Length * Plan.Streets.Length * 2];

    /// For each crossing the direction that a car without a driver has reserved, and until when.
    private readonly (bool IsAvenue, double Until)[] _claims = new (bool, double)[Plan.Avenues.Length * Plan.Streets.Length];
    private readonly Luck _luck = new(2027);

    /// For each car the number of frames until its next update.
    private readonly int[] _pauses;

    public List<Car> Cars { get; } = [];

    public CarFlow()
    {
        foreach (var lane in Lanes.All)
            if (!lane.IsTurn)
                for (var at = lane.Length - StopLine - _luck.Between(4, 40); at > 4; at -= _luck.Between(Closest, Farthest))
                    Add(lane, at);
        _pauses = [.. Enumerable.Range(0, Cars.Count).Select(i => i % FarPause)];
    }

    private void Add(Lane lane, float at)
    {
        var kind = _luck.Next();
        var thing =
            kind < 0.5f ? Traffic.Compact
            : kind < 0.82f ? Traffic.Estate
            : kind < 0.95f ? Traffic.Van
            : Traffic.Bus;
        var car = new Car(thing, thing == Traffic.Bus ? Vector3.One : _luck.Pick(Traffic.Colors))
        {
            Lane = lane,
            Turn = Choose(lane),
            Speed = Cruise,
        };
        // A long car needs more room than the random distance.
        if (_last[lane.Index] is { } leader)
            at = MathF.Min(at, leader.At - leader.Half - car.Half - Gap);
        if (at < car.Half)
            return;
        car.At = at;
        Show(car, 1);
        Enter(car, lane);
        _queues[lane.Index] += Room(car);
        Cars.Add(car);
    }

    public void Drive(float delta, double now, Vector3 eye)
    {
        for (var i = 0; i < _pauses.Length; i++)
        {
            if (--_pauses[i] > 0)
                continue;
            var car = Cars[i];
            var pause = _pauses[i] = PauseOf(car, eye);
            Think(car, delta * pause, now);
            if (car.Speed == 0)
                continue;
            car.At += car.Speed * delta * pause;
            if (car.At >= car.Lane.Length)
                GoOn(car);
            Show(car, pause);
        }
    }

    private static int PauseOf(Car car, Vector3 eye)
    {
        if (car.Solid is not null || car.IsRunaway)
            return 1;
        var isSoon = car.Speed > 0 && (car.Lane.IsTurn || car.Lane.Length - car.At < Soon);
        if (Vector3.DistanceSquared(car.Picture.Position, eye) < Far * Far)
            return isSoon ? PauseSoon : Pause;
        if (!isSoon)
            return FarPause;
        return !car.Lane.IsTurn && ToLine(car) is > -1 and var toLine && toLine < ToStop(car) + Margin ? PauseSoon : Pause;
    }

    private static float ToLine(Car car) => car.Lane.Length - StopLine - car.At - car.Half;

    private static float ToStop(Car car) => car.Speed * car.Speed / (2 * Braking);

    private static void Show(Car car, int updates)
    {
        var (at, heading) = car.Lane.At(car.At);
        car.Picture.MoveTo(new(at.X, 0, at.Y), heading, updates);
    }

    private void Think(Car car, float delta, double now)
    {
        if (car is { WantedSpeed: not null, IsCrossing: false, Lane.IsTurn: false })
            car.Turn = Choose(car.Lane, car.Steering);
        if ((car.IsRunaway || car.IsUrged) && !car.Lane.IsTurn)
            ClearWay(car, now);
        var free = car.IsRunaway ? BehindLeader(car) : MathF.Min(FreeWay(car, now), car.Free - Gap);
        var limit = car.IsHeld ? 0 : MathF.Min(car.WantedSpeed ?? Cruise, MathF.Sqrt(2 * Braking * MathF.Max(free, 0)));
        if (car.Lane.IsBent)
            limit = MathF.Min(limit, BendSpeed);
        else if (car.Turn.IsBent)
            limit = MathF.Min(limit, MathF.Sqrt(BendSpeed * BendSpeed + 2 * Braking * MathF.Max(car.Lane.Length - car.At, 0)));
        car.Speed = limit < car.Speed ? MathF.Max(limit, car.Speed - Hardest * delta) : MathF.Min(limit, car.Speed + Acceleration * delta);
    }

    /// Clears the way for a car without a driver: the car in front drives on, and the next crossing is reserved.
    private void ClearWay(Car car, double now)
    {
        var hasLeader = BehindLeader(car) < float.MaxValue;
        if ((hasLeader ? car.Leader : Last(car.Turn.Next[0])) is { IsRunaway: false } next)
            next.IsUrged = !next.Lane.IsTurn;
        car.IsUrged = false; // set again in each update as long as a car without a driver is behind
        if (!hasLeader && ToLine(car) < Outlook && HasRoom(car))
            _claims[NumberOf(car.Lane.Crossing)] = (car.Lane.IsAvenue, now + Claim);
    }

    private bool IsOpen(Lane lane, double now) =>
        _claims[NumberOf(lane.Crossing)] is var claim && now < claim.Until
            ? claim.IsAvenue == lane.IsAvenue
            : lane.Crossing.IsOpen(lane.IsAvenue, now);

    private void GoOn(Car car)
    {
        car.At -= car.Lane.Length;
        var next = car.Lane.IsTurn ? car.Lane.Next[0] : car.Turn;
        if (next.IsTurn)
            _queues[car.Lane.Index] -= Room(car);
        else
        {
            Announce(car, false);
            car.Turn = Choose(next);
            _queues[next.Index] += Room(car);
        }
        Enter(car, next);
    }

    private void Enter(Car car, Lane lane)
    {
        if (car.Lane.IsTurn && car.Lane != lane)
            Crossing(car.Lane, car.Lane.IsAvenue)--;
        if (lane.IsTurn)
            Crossing(lane, lane.IsAvenue)++;
        car.Lane = lane;
        car.Leader = _last[lane.Index];
        _last[lane.Index] = car;
    }

    private Lane Choose(Lane lane) => lane.Next[_luck.Below(lane.Next.Count)];

    /// The path over the crossing whose turn fits this steering best.
    private static Lane Choose(Lane lane, float steering)
    {
        var best = lane.Next[0];
        foreach (var ways in (ReadOnlySpan<IReadOnlyList<Lane>>)[lane.Next, lane.Detours])
        foreach (var turn in ways.InTurn())
            if (Miss(turn) < Miss(best))
                best = turn;
        return best;

        float Miss(Lane turn) =>
            MathF.Abs(MathF.IEEERemainder(turn.At(turn.Length).Heading - turn.At(0).Heading, MathF.Tau) - steering * MathF.PI / 2);
    }

    /// The free metres in front of the car.
    private float FreeWay(Car car, double now)
    {
        var lane = car.Lane;
        var free = lane.IsTurn ? float.MaxValue : ToLine(car);
        if (free is < -1 or > Outlook || MayCross(car, free, now))
            free = float.MaxValue;
        if (car.Leader is { } leader && leader.Lane == lane && leader.At > car.At)
            return MathF.Min(free, Between(car, leader, 0));

        var toEnd = lane.Length;
        if (!lane.IsTurn)
        {
            if (Last(car.Turn) is { } crossing)
                return MathF.Min(free, Between(car, crossing, toEnd));
            toEnd += car.Turn.Length;
        }
        return Last(car.Turn.Next[0]) is { } last && last != car ? MathF.Min(free, Between(car, last, toEnd)) : free;
    }

    private static float BehindLeader(Car car) =>
        car.Leader is { } leader && leader.Lane == car.Lane && leader.At > car.At ? Between(car, leader, 0) : float.MaxValue;

    private static float Between(Car car, Car next, float more) => more + next.At - next.Half - car.At - car.Half - Gap;

    /// True when the light is green or braking is no longer possible, when there is room on the other side, and when no other car is about
    /// to cross.
    private bool MayCross(Car car, float toLine, double now)
    {
        var toStop = ToStop(car);
        var isOpen =
            !car.Lane.HasLights
            || (IsOpen(car.Lane, now) || car.Speed > 4 && toLine < toStop * 0.9f) && Crossing(car.Lane, !car.Lane.IsAvenue) == 0;
        var hasRoom = HasRoom(car);
        var mayCross = isOpen && hasRoom && HasNoRival(car.Turn);
        Announce(car, mayCross && toLine < toStop + 1.5f);
        if (!hasRoom)
            car.Turn = Choose(car.Lane); // otherwise a full ring of streets would stand still for ever
        return mayCross;
    }

    private bool HasRoom(Car car) =>
        car.IsCrossing || car.Turn.Next[0] is var next && _queues[next.Index] + Room(car) < next.Length - StopLine;

    private void Announce(Car car, bool isCrossing)
    {
        if (car.IsCrossing == isCrossing)
            return;
        car.IsCrossing = isCrossing;
        _crossers[car.Turn.Index] += isCrossing ? 1 : -1;
        _queues[car.Turn.Next[0].Index] += isCrossing ? Room(car) : -Room(car);
    }

    private bool HasNoRival(Lane turn)
    {
        for (var i = 0; i < turn.Rivals.Count; i++) // runs hundreds of times in an update: foreach over an interface would allocate
            if (_crossers[turn.Rivals[i].Index] > 0)
                return false;
        return true;
    }

    /// The number of cars on a crossing that come along its avenue, or along its street.
    private ref int Crossing(Lane lane, bool isAvenue) => ref _crossing[NumberOf(lane.Crossing) * 2 + (isAvenue ? 1 : 0)];

    private static int NumberOf(Crossing crossing) => crossing.Column * Plan.Streets.Length + crossing.Row;

    private static float Room(Car car) => 2 * car.Half + Gap + 0.3f;

    private Car? Last(Lane lane) => _last[lane.Index] is { } last && last.Lane == lane ? last : null;
}
