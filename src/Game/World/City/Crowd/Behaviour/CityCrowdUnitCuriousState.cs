/*
 * Sends a person who is too near the hero running to a spot farther out, then has them face the
 * hero until no fight is near. FindPlace picks the spot and clears _isWatching; Arrive, called
 * from full and light updates, sets it once the person is there. A won fight adds a cheer before
 * IsOver turns true.
 */
namespace Korrin.World;

/// Watches a fight from a safe distance, and cheers when the hero wins.
public sealed class CityCrowdUnitCuriousState(CityCrowdUnit person) : CityCrowdUnitAbstractState(person)
{
    private bool _isWatching;
    /// <summary>
    /// Null while the fight lasts; double.MinValue after one that was not won, so that IsOver is
    /// true at once.
    /// </summary>
    private double? _fightFinishTime;

    public bool IsOver => _fightFinishTime is { } finished && Clock.Now >= finished + Configuration.WinFightAnimationDuration;

    protected override void Begin()
    {
        _fightFinishTime = null;
        FindPlace();
    }

    public override void OnUpdate()
    {
        Arrive();
        if (Person.Player is { } hero)
        {
            if (_isWatching)
                Person.Face(hero.Body.Position);
            if (
                _isWatching
                && _fightFinishTime is null
                && Vector3.DistanceSquared(hero.Body.Position, Person.Position) < Configuration.WatchRadius.X.Sqr()
            )
                FindPlace();
        }
        if (_fightFinishTime is not null || Person.HasFightNearby())
            return;
        var isWon = Person.IsFightWon();
        _fightFinishTime = isWon ? Clock.Now : double.MinValue;
        if (isWon)
            Person.Stay("WatchWin");
    }

    public override void OnLightUpdate() => Arrive();

    /// Finds a place to watch from on this person's side of the fight.
    private void FindPlace()
    {
        _isWatching = false;
        if (Person.Player is not { } hero)
            return;
        var way = (Person.Position - hero.Body.Position).Flat;
        // With the default radii of 10 and 20, a Whim of 0.5 gives 16 metres; the 2 extra metres
        // keep the aim outside the radius that starts another search.
        var far = float.Lerp(Configuration.WatchRadius.X + 2, Configuration.WatchRadius.Y, Person.Passerby.Whim);
        if (way.Length() > far || !way.HasLength)
            return;
        Navigation.Cast(Person.Position, hero.Body.Position + way.Normalized * far, NpcNavmeshUtility.WalkableAreaMask, out var place);
        Person.GoTo(place, isRun: true, NpcNavmeshUtility.WalkableAreaMask);
    }

    private void Arrive()
    {
        if (_isWatching || !Person.HasArrived)
            return;
        _isWatching = true;
        // A cheer that has begun must not be replaced.
        if (_fightFinishTime is null)
            Person.Stay("Watch");
    }
}
