using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Session;

/// Says when a window may come up that nobody asked for: no fight is on, the hero stands or hangs there, and the player has nothing in hand.
/// Whoever doesn't rest for a minute is met at the next landing, and whoever leaves another window before he moves again.
public sealed class CalmHero(
    IPlayerProvider players,
    WatchedScenes watched,
    IViewNavigationTrackingService views,
    IWorldPuzzleProvider puzzles
) : ICalmHero, ITick
{
    /// Seconds without a step or a blow that make a rest.
    private const float Rest = 0.8f;

    /// Seconds without a rest after which a landing will do, and on the ground that make one: a ledge that is touched in passing is none.
    private const float Restless = 60;
    private const float Footing = 0.6f;

    /// Metres that are no way yet.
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
        // Whoever stands still in a fight waits for a blow.
        if (
            watched.IsWatching
            || players.Unit
                is not { IsActive: true, State: { IsDead: false, IsCinematicPlaying: false, InBattle.CurrentValue: false } } hero
        )
        {
            (_stirredAt, _restedAt, IsCalm) = (now, now, false);
            return;
        }
        var isHanging = hero.HasAttribute(WallHanging); // a skill that does nothing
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
