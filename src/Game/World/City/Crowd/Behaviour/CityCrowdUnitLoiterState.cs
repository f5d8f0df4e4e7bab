namespace Korrin.World;

/// Takes a few steps from the usual place and looks around.
public sealed class CityCrowdUnitLoiterState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private const float Look = 4; // seconds

    /// Metres: how far the place may be from walkable ground, and the least and the greatest distance to it.
    private const float Spread = 1;
    private static readonly Vector2 Steps = new(2, 5);

    private double? _leavesAt;

    public bool IsOver => Clock.Now >= _leavesAt;

    protected override void Begin()
    {
        _leavesAt = null;
        if (!NpcNavmeshUtility.TryGetRandomWalkablePosition(out var place, Person.Position, Steps, Spread))
            return;
        // Only as far as the way is free: a detour is not worth it.
        Navigation.Cast(Person.Position, place, NpcNavmeshUtility.WalkableAreaMask, out place);
        Person.GoTo(place, isRun: false, NpcNavmeshUtility.WalkableAreaMask);
    }

    public override void OnUpdate()
    {
        if (_leavesAt is not null || !Person.HasArrived)
            return;
        _leavesAt = Clock.Now + Look * (1 + Person.Passerby.Whim);
        Person.Stay("Idle");
    }
}
