namespace Korrin.World;

/// Walks to the other end of the street, or back to the usual place.
public sealed class CityCrowdUnitMovementState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private const float AlreadyThere = 0.7f; // metres

    protected override void Begin()
    {
        var goal = Person.Passerby.NextGoal(Person.Position);
        if (Vector3.Distance(goal, Person.Position) < AlreadyThere)
            Person.Stay("Idle");
        else
            Person.GoTo(goal, isRun: false, NpcNavmeshUtility.WalkableAreaMask);
    }
}
