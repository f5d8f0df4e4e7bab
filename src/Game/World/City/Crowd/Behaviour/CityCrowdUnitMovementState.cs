namespace Korrin.World;

/// Walks to the other end of their street, or back to where they like to stand.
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
