namespace Korrin.Session;

/// Decides when news may be shown during play: the hero is at rest, there is no enemy near, and no scene, conversation or thanks for a
/// mission is running. In the halls below the city it always waits, because the story is about to continue there.
public sealed class QuietMoments(
    IPlayerProvider players,
    IPlayerInBattleStatusProvider battle,
    IActiveEnemyProvider enemies,
    WatchedScenes watched,
    IMainQuestService story,
    IHeroHands hands
) : ITick
{
    /// Seconds for which it must have been quiet, so that the end of a fight is visible and the gap between two scenes does not count.
    private const float Settled = 2;

    /// Seconds after a defeat: the player is about to try again, and the enemies take a moment to come back.
    private const float Recovered = 10;

    /// Seconds of play after two windows in quick succession, so that there is no third one.
    private const float Played = 40;

    /// Two windows within this many seconds of play count as in quick succession.
    private const float InARow = 15;

    private double _busyUntil;
    private double _lastTold = double.NegativeInfinity;

    public bool IsQuiet => hands.AreAtRest && !IsBusy && Clock.Now >= _busyUntil;

    private bool IsBusy =>
        battle.IsInBattle.CurrentValue
        || watched.IsHeroTaken
        || !story.Thanks.IsCompleted
        || players.Unit is not { IsActive: true } hero
        || hero.HasAttribute(UnitAttributesUtility.Indoor)
        || Current.Graphics.Air.Room is not null
        || enemies.IsAnyNear(hero.Body.Position);

    /// Records that a window with news is opening now.
    public void Tell()
    {
        if (Clock.Now < _lastTold + InARow)
            Rest();
        _lastTold = Clock.Now;
    }

    /// Lets the player play for a while before the next news.
    public void Rest() => _busyUntil = Clock.Now + Played;

    public void Tick()
    {
        if (players.Unit is { IsExist: true, State.IsDead: true })
            _busyUntil = Clock.Now + Recovered;
        else if (IsBusy)
            _busyUntil = Math.Max(_busyUntil, Clock.Now + Settled);
    }
}
