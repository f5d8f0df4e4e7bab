using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Session;

/// Sees what the hero has in hand. Each answer is computed when it is asked for; only the times since when are kept from frame to frame.
public sealed class HeroHands(
    IPlayerProvider players,
    WatchedScenes watched,
    IViewNavigationTrackingService views,
    IWorldPuzzleProvider puzzles,
    IFadePopupService fade,
    IActiveEnemyProvider enemies,
    PendingThanks thanks
) : IHeroHands, ITick
{
    /// Seconds for which the hands must have been free, because a race begins a moment after the talk about it.
    private const float Gap = 0.5f;

    /// Seconds without a step or an attack that count as a rest, also for a hero who hovers in one place.
    private const float Rest = 0.8f;

    /// Seconds without a rest after which a landing is enough, and the seconds on the ground that count as a landing: touching a ledge in
    /// passing does not.
    private const float Restless = 60;
    private const float Footing = 0.6f;

    /// Seconds without enemies, fights, scenes and thanks before news may come, so that the end of a fight is visible and the gap between two
    /// scenes does not count.
    private const float Settled = 2;

    /// Seconds after a defeat: the player is about to try again, and the enemies take a moment to come back.
    private const float Recovered = 10;

    /// Metres that do not count as movement yet.
    private const float Step = 1;

    private static readonly UnitAttribute[] Deeds = [UsingSkill, UsingBaseAttack, PreparingToJump, WallRunning, Climbing];

    private Vector3 _place;
    private double _takenAt = double.NegativeInfinity;
    private double _stirredAt;
    private double _flewAt;
    private double _restedAt;
    private double _idleFrom;

    public bool MayPause => !fade.IsShown && players.Unit?.HasAnyAttribute(DeadAttributes) != true;

    public bool AreFree => FreeHero is not null && !thanks.IsAny && Clock.Now >= _takenAt + Gap;

    /// A hero who stands still in a fight is not resting. Without a rest for a minute, the next landing is enough, unless a puzzle has begun.
    public bool AreAtRest =>
        FreeHero is { State.InBattle.CurrentValue: false }
        && (IsResting || Clock.Now >= _restedAt + Restless && Clock.Now >= _flewAt + Footing && puzzles.UnderWay is null);

    public bool AreIdle => AreAtRest && Clock.Now >= _idleFrom;

    private bool IsResting => Clock.Now >= _stirredAt + Rest;

    /// The hero in the street, unless something has his hands.
    private IUnit? FreeHero =>
        MayPause
        && Clock.Scale > 0
        && views.IsCurrentViewBattleScreen
        && !watched.IsHeroTaken
        && players.Unit is { IsActive: true, Input.IsActive: true } hero
        && !hero.HasAttribute(Racing)
            ? hero
            : null;

    /// In the halls below the city it always is, because the story is about to continue there.
    private bool IsSomethingGoingOn =>
        FreeHero is not { State.InBattle.CurrentValue: false } hero
        || thanks.IsAny
        || hero.HasAttribute(Indoor)
        || Current.Graphics.Air.Room is not null
        || enemies.IsAnyNear(hero.Body.Position);

    public void Tick()
    {
        // Behind a window that has stopped the game, the hero stays as he was.
        if (Clock.Scale == 0)
            return;
        var now = Clock.Now;
        if (IsSomethingGoingOn)
            _idleFrom = Math.Max(_idleFrom, now + (players.Unit is { State.IsDead: true } ? Recovered : Settled));
        if (FreeHero is not { } hero)
        {
            _takenAt = _stirredAt = _restedAt = now;
            return;
        }
        var isHanging = hero.HasAttribute(WallHanging); // counts as rest, although it is a skill
        if (!isHanging && !(hero.State.Mount?.State.IsGrounded ?? hero.State.IsOnGround))
            _flewAt = now;
        if (hero.State.InBattle.CurrentValue)
            _stirredAt = _restedAt = now;
        else if (
            !isHanging && hero.HasAnyAttribute(Deeds)
            || Vector3.Distance(hero.Body.Position, _place) > Step
            || puzzles.UnderWay is not null
        )
            (_stirredAt, _place) = (now, hero.Body.Position);
        if (IsResting)
            _restedAt = now;
    }
}
