namespace Korrin.World;

/// Has arrived. Those who stroll turn round soon; the others stay, and those who have met talk in turns.
public sealed class CityCrowdUnitPointReachedState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private const int Talks = 5;
    private const int FirstPastime = 10;
    private const int Pastimes = 2; // variants of their triggers
    private const float Turn = 4; // seconds that one talks

    private const float Patience = 15; // seconds before one has stood there long enough

    private double _next;

    public bool IsNextPointSelected => Person.Passerby.IsStrolling && Age > 0.4f + Person.Passerby.Whim * 2;

    /// True for somebody who only stands about, after a while.
    public bool IsRestless => Person.Passerby.IsLoitering && Age > Patience * (1 + 2 * Person.Passerby.Whim);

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
