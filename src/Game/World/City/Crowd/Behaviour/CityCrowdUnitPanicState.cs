namespace Korrin.World;

/// Runs from a threat, wherever the way is free, and never through the middle of it.
public sealed class CityCrowdUnitPanicState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    /// Degrees from straight away.
    private static readonly float[] Ways = [0, 30, -30, 60, -60, 90, -90];

    /// Seconds after which they are used to it.
    private const float LongestPanic = 15;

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
        // They have come to the end of their way, and run on while the threat is near.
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
            var distance = Vector3.Distance(end, threat);
            if (distance > farthest + 1)
            {
                best = end;
                farthest = distance;
            }
        }
        Person.GoTo(best, isRun: true, NpcNavmeshUtility.WalkableAndRoadAreaMask);
    }
}
