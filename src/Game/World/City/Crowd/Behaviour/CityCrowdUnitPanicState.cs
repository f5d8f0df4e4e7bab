namespace Korrin.World;

/// Runs away from a threat wherever the way is free, but never past the threat.
public sealed class CityCrowdUnitPanicState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    /// Degrees from the direction straight away from the threat, in the order in which they are tried.
    private static readonly float[] Ways = [0, 30, -30, 60, -60, 90, -90];

    /// Seconds after which the panic ends in any case.
    private const float LongestPanic = 15;

    /// Barrels and the like are not part of the navigation data. Metres: the runner's width, and the room left in front of them.
    private const float Width = 0.45f;
    private const float Room = 0.3f;
    private static readonly Layers Things = Layers.Of("DestroyableObject");

    public bool IsOver => !Person.IsFrightened;

    protected override void Begin()
    {
        Person.Say(Configuration.PanicMessages);
        Run();
    }

    public override void Exit() => Person.IsFrightened = false;

    public override void OnUpdate()
    {
        if (!Person.HasArrived)
            return;
        // At the end of the way the person runs on if the threat is still near.
        if (Vector3.DistanceSquared(Person.Threat, Person.Position) < Configuration.PanicRadius.Sqr() && Age < LongestPanic)
            Run();
        else
            Person.IsFrightened = false;
    }

    private void Run()
    {
        var from = Person.Position;
        var threat = Person.Threat;
        var away = (from - threat).Flat;
        var length = Math.Max(Configuration.LeavePanicRadius - away.Length(), Configuration.PanicRadius);
        away = away.HasLength ? away.Normalized : -Person.Transform.Forward;
        var best = from;
        var farthest = 0f;
        foreach (var turn in Ways)
        {
            Navigation.Cast(from, from + away.Turned(turn) * length, NpcNavmeshUtility.WalkableAndRoadAreaMask, out var end);
            end = BeforeThings(from, end);
            var distance = Vector3.Distance(end, threat);
            if (distance > farthest + 1)
            {
                best = end;
                farthest = distance;
            }
        }
        Person.GoTo(best, isRun: true, NpcNavmeshUtility.WalkableAndRoadAreaMask);
    }

    private static Vector3 BeforeThings(Vector3 from, Vector3 end)
    {
        var way = end - from;
        var path = new Ray(from + Vector3.Up * (Width * 1.1f), way.Normalized);
        return Physics.Sweep(Shape.Sphere(Width), path, way.Length(), Things, out var thing)
            ? from + path.Direction * Math.Max(thing.Distance - Room, 0)
            : end;
    }
}
