using Art.City;

namespace Korrin.World;

/// Cars on all lanes of the town. They keep their distance, stop at lights and before whoever stands in their way.
internal sealed class CarFlow
{
    private const float Cruise = 10.5f, BendSpeed = 4.5f;               // metres a second
    private const float Acceleration = 2.4f, Braking = 4, Hardest = 10; // metres a second, each second
    private const float Gap = 1.6f, StopLine = 6.2f;                    // metres: to the next car, and from the line to the lane's end
    private const float Closest = 9, Farthest = 58;                     // metres between cars in the beginning

    private readonly Car?[] _last = new Car?[Lanes.All.Count];
    private readonly Luck _luck = new(2027);

    public List<Car> Cars { get; } = [];

    public CarFlow()
    {
        foreach (var lane in Lanes.All)
            if (!lane.IsTurn)
                for (var at = lane.Length - StopLine - _luck.Between(4, 40); at > 4; at -= _luck.Between(Closest, Farthest)) Add(lane, at);
        Drive(0, 0);
    }

    private void Add(Lane lane, float at)
    {
        var kind = _luck.Next();
        var thing = kind < 0.5f ? Traffic.Compact : kind < 0.82f ? Traffic.Estate : kind < 0.95f ? Traffic.Van : Traffic.Bus;
        var car = new Car(thing, thing == Traffic.Bus ? Vector3.One : _luck.Pick(Traffic.Colors)) { Lane = lane, Turn = Choose(lane), Speed = Cruise };
        // A long one needs more room than luck gave it.
        if (_last[lane.Index] is { } leader) at = MathF.Min(at, leader.At - leader.Half - car.Half - Gap);
        if (at < car.Half) return;
        car.At = at;
        Enter(car, lane);
        Cars.Add(car);
    }

    public void Drive(float delta, double now)
    {
        foreach (var car in Cars)
        {
            var free = MathF.Min(FreeWay(car, now), car.Free - Gap);
            var limit = MathF.Min(Cruise, MathF.Sqrt(2 * Braking * MathF.Max(free, 0)));
            if (car.Lane.IsBent) limit = MathF.Min(limit, BendSpeed);
            else if (car.Turn.IsBent) limit = MathF.Min(limit, MathF.Sqrt(BendSpeed * BendSpeed + 2 * Braking * MathF.Max(car.Lane.Length - car.At, 0)));
            car.Speed = limit < car.Speed ? MathF.Max(limit, car.Speed - Hardest * delta) : MathF.Min(limit, car.Speed + Acceleration * delta);
            car.At += car.Speed * delta;
            if (car.At >= car.Lane.Length) GoOn(car);
            var (at, heading) = car.Lane.At(car.At);
            car.Picture.MoveTo(new(at.X, 0, at.Y), heading);
        }
    }

    private void GoOn(Car car)
    {
        car.At -= car.Lane.Length;
        var next = car.Lane.IsTurn ? car.Lane.Next[0] : car.Turn;
        if (!next.IsTurn) car.Turn = Choose(next);
        Enter(car, next);
    }

    private void Enter(Car car, Lane lane)
    {
        car.Lane = lane;
        car.Leader = _last[lane.Index];
        _last[lane.Index] = car;
    }

    private Lane Choose(Lane lane) => lane.Next[_luck.Below(lane.Next.Count)];

    /// Metres that the road is free before its front.
    private float FreeWay(Car car, double now)
    {
        var lane = car.Lane;
        if (car.Leader is { } leader && leader.Lane == lane && leader.At > car.At) return Between(car, leader, 0);

        var toEnd = lane.Length;
        if (!lane.IsTurn)
        {
            var toLine = lane.Length - StopLine - car.At - car.Half;
            if (toLine > -1 && !MayCross(car, toLine, now)) return toLine;
            if (Last(car.Turn) is { } crossing) return Between(car, crossing, toEnd);
            toEnd += car.Turn.Length;
        }
        return Last(car.Turn.Next[0]) is { } last && last != car ? Between(car, last, toEnd) : float.MaxValue;
    }

    private static float Between(Car car, Car next, float more) => more + next.At - next.Half - car.At - car.Half - Gap;

    /// Green, or too late to brake; and there is room on the other side.
    private bool MayCross(Car car, float toLine, double now)
    {
        if (!car.Lane.HasLights) return true;
        var isOpen = car.Lane.Crossing.IsOpen(car.Lane.IsAvenue, now) || car.Speed > 4 && toLine < car.Speed * car.Speed / (2.2f * Braking);
        return isOpen && (Last(car.Turn.Next[0]) is not { Speed: < 2 } last || last.At - last.Half > car.Half * 2 + Gap);
    }

    private Car? Last(Lane lane) => _last[lane.Index] is { } last && last.Lane == lane ? last : null;
}
