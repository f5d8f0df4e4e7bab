namespace Korrin.World;

/// Greets a hero with a wave, and sometimes with a line.
public sealed class CityCrowdUnitGreetingState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    public bool IsOver => Age > Configuration.GreetingDuration;

    protected override void Begin()
    {
        Person.HasGreeted();
        Person.Stay("Greeting");
        Person.Greet();
    }

    public override void OnUpdate()
    {
        if (Person.Player is { } hero)
            Person.Face(hero.Body.Position);
    }
}
