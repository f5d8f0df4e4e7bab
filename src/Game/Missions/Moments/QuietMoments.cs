namespace Korrin.Session;

/// Says when news may come up before the world: the hero is calm, no foe is near, and nobody talks or looks for a button.
/// In the halls below something great is always about to begin: there it waits until he is in the street again.
public sealed class QuietMoments(
    IPlayerProvider players,
    IPlayerInBattleStatusProvider battle,
    IActiveEnemyProvider enemies,
    IViewNavigationTrackingService views,
    WatchedScenes watched,
    IMainQuestService story,
    ICalmHero calm
) : ITick
{
    /// Seconds for which it has to have been quiet: a last blow is seen to its end, and the gap between two scenes is no rest.
    private const float Settled = 2;

    /// Seconds after a fall: whoever tries again has no eyes for news, and his foes take a moment to come back.
    private const float Recovered = 10;

    /// Seconds of play after two windows in a row: a third would be one too many.
    private const float Played = 40;

    /// Seconds of play between two windows that come in a row.
    private const float InARow = 15;

    private double _busyUntil;
    private double _lastTold = double.NegativeInfinity;

    public bool IsQuiet => views.IsCurrentViewBattleScreen && Clock.Scale > 0 && !IsBusy && Clock.Now >= _busyUntil && calm.IsCalm;

    private bool IsBusy =>
        battle.IsInBattle.CurrentValue
        || watched.IsWatching
        || !story.Thanks.IsCompleted
        || players.Unit is not { IsActive: true, State.IsCinematicPlaying: false } hero
        || hero.HasAttribute(UnitAttributesUtility.Talking)
        || hero.HasAttribute(UnitAttributesUtility.Indoor)
        || Current.Graphics.Air.Room is not null
        || enemies.IsAnyNear(hero.Body.Position);

    /// Counts a window with news that comes up now.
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
