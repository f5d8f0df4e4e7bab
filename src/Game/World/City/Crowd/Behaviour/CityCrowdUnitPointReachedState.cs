namespace Korrin.World;

/// Has arrived at the goal. Strolling people soon turn round; others stay, and groups talk in turns.
public sealed class CityCrowdUnitPointReachedState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private const int Talks = 5;
    private const int FirstPastime = 10;
    private const int Pastimes = 2; // variants of their triggers
    private const float Turn = 4; // seconds for which one of them talks

    private const float RestSeconds = 15; // seconds after which the person wants to walk on

    private double _next;

    public bool IsNextPointSelected => Person.Passerby.IsStrolling && Age > 0.4f + Person.Passerby.Whim * 2;

    /// True after a while for a person who only stands around.
    public bool IsRestless => Person.Passerby.IsLoitering && Age > RestSeconds * (1 + 2 * Person.Passerby.Whim);

    protected override void Begin()
    {
        Person.Stay("Idle");
        _next = Clock.Now + Person.Passerby.Whim * Turn;
        if (!Person.Passerby.IsStrolling)
            Person.Face(Person.Passerby.HomeHeading);
    }

    public override void OnUpdate()
    {
        if (Clock.Now < _next || Person.Passerby.IsStrolling)
            return;
        var round = (int)(Clock.Now / Turn);
        if (!Person.Passerby.IsInCompany)
        {
            _next = Clock.Now + 8 + Person.Passerby.Whim * 14;
            Person.Unit.Animator.SetTrigger("IdleStyle", FirstPastime + round % Pastimes);
            return;
        }
        _next = (round + 1) * Turn;
        if (Person.Passerby.IsTheirTurn(round))
            Person.Unit.Animator.SetTrigger("Talk", round % Talks);
    }
}
