namespace Korrin.Session;

/// Says when news may come up before the world: the hero stands there, and nobody fights, talks or looks for a button.
/// In the halls below something great is always about to begin: there it waits until he is in the street again.
public sealed class QuietMoments(IPlayerProvider players, IPlayerInBattleStatusProvider battle, IViewNavigationTrackingService views)
{
    public bool IsQuiet =>
        views.IsCurrentViewBattleScreen
        && !battle.IsInBattle.CurrentValue
        && Clock.Scale > 0
        && players.Unit is { IsActive: true, State: { IsOnGround: true, IsCinematicPlaying: false } } hero
        && !hero.HasAttribute(UnitAttributesUtility.Talking)
        && !hero.HasAttribute(UnitAttributesUtility.Indoor);
}
