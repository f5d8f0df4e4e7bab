using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Session;

/// Decides when a window may open that the player has not asked for: there is no fight, the hero stands or hangs still, and the player is
/// doing nothing. If the hero does not rest for a minute, the next landing is enough.
public sealed class CalmHero(
    IPlayerProvider players,
    WatchedScenes watched,
    IViewNavigationTrackingService views,
    IWorldPuzzleProvider puzzles
) : ICalmHero, ITick
{
    /// Seconds without a step or an attack that count as a rest.
    private const float Rest = 0.8f;

    /// Seconds without a rest after which a landing is enough, and the seconds on the ground that count as a landing: touching a ledge in
    /// passing does not.
    private const float Restless = 60;
    private const float Footing = 0.6f;

    /// Metres that do not count as movement yet.
    private const float Step = 1;

    private static readonly UnitAttribute[] Deeds = [UsingSkill, UsingBaseAttack, PreparingToJump, WallRunning, Climbing];

    private Vector3 _place;
    private double _stirredAt;
    private double _flewAt;
    private double _restedAt;

    public bool IsCalm { get; private set; }

    public void Tick()
    {
        if (!views.IsCurrentViewBattleScreen)
        {
            IsCalm = true;
            return;
        }
        var now = Clock.Now;
        // A hero who stands still in a fight is not resting.
        if (
            watched.IsWatching
            || players.Unit
                is not { IsActive: true, State: { IsDead: false, IsCinematicPlaying: false, InBattle.CurrentValue: false } } hero
        )
        {
            (_stirredAt, _restedAt, IsCalm) = (now, now, false);
            return;
        }
        var isHanging = hero.HasAttribute(WallHanging); // counts as rest, although it is a skill
        var isCarried = isHanging || (hero.State.Mount?.State.IsGrounded ?? hero.State.IsOnGround);
        if (!isCarried)
            _flewAt = now;
        if (
            !isCarried
            || !isHanging && hero.HasAnyAttribute(Deeds)
            || Vector3.Distance(hero.Body.Position, _place) > Step
            || puzzles.UnderWay is not null
        )
            (_stirredAt, _place) = (now, hero.Body.Position);
        var isResting = now >= _stirredAt + Rest;
        IsCalm = isResting || now >= _restedAt + Restless && now >= _flewAt + Footing;
        if (isResting)
            _restedAt = now;
    }
}
