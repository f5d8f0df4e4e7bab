namespace Korrin.Session;

/// Says when news may come up before the world: the hero stands there, and nobody fights, talks or looks for a button.
/// In the halls below something great is always about to begin: there it waits until he is in the street again.
public sealed class QuietMoments(
    IPlayerProvider players,
    IPlayerInBattleStatusProvider battle,
    IViewNavigationTrackingService views,
    WatchedScenes watched
) : ITick
{
    /// Seconds for which it has to have been quiet: a last blow is seen to its end, and the gap between two scenes is no rest.
    private const float Settled = 2;

    private double _busyUntil;

    public bool IsQuiet =>
        views.IsCurrentViewBattleScreen && Clock.Scale > 0 && !IsBusy && Clock.Now >= _busyUntil && players.Unit!.State.IsOnGround;

    private bool IsBusy =>
        battle.IsInBattle.CurrentValue
        || watched.IsWatching
        || players.Unit is not { IsActive: true, State.IsCinematicPlaying: false } hero
        || hero.HasAttribute(UnitAttributesUtility.Talking)
        || hero.HasAttribute(UnitAttributesUtility.Indoor);

    public void Tick()
    {
        if (IsBusy)
            _busyUntil = Clock.Now + Settled;
    }
}
