namespace Korrin.World;

/// Greets a hero: they wave, and some have a word for it.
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
