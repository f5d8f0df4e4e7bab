/*
 * Says an angry line, then picks from the hero's position both the animation and its duration,
 * which IsOver compares with the time since Enter.
 */
namespace Korrin.World;

/// A hero has run into this person or landed on them, and they react.
public sealed class CityCrowdUnitPlayerCollisionState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private float _seconds;

    public bool IsOver => Age >= _seconds;

    protected override void Begin()
    {
        Person.Say(Configuration.AngryMessages);
        if (Person.Player is not { } hero)
            return;
        var isBelow = CityCrowdUnit.IsBelow(hero);
        _seconds = isBelow ? Configuration.PlayerAirCollisionStateDuration : Configuration.PlayerGroundCollisionStateDuration;
        // A positive dot product with the right-hand axis puts the hero on that side; zero counts
        // as left.
        var isRight = Vector3.Dot(Person.Transform.Right, hero.Body.Position - Person.Position) > 0;
        Person.Stay(
            isBelow ? "CollisionTop"
            : isRight ? "CollisionRight"
            : "CollisionLeft"
        );
    }
}
