namespace Korrin.Missions;

public sealed class MissionCalls(ISignalObserver signalObserver, IPlayerInBattleStatusProvider battle, IViewNavigationTrackingService views)
{
    private const float Breath = 3;
    private const float ShowTime = 14;
    private static readonly float[] Rests = [90, 300]; // seconds until it is said again; then the mark has to do
    private static readonly LocalizationId Otti = new("radio/Otti");

    /// Lets Otti say on the radio why the story goes on just there, as soon as
    /// the player has an ear for it, and twice more to whoever takes his time.
    public async Task CallAsync(LocalizationId? reason, CancellationToken cancellationToken)
    {
        if (reason is null)
            return;
        var said = 0;
        while (said <= Rests.Length && await Wait.Seconds(Breath).Unless(cancellationToken))
        {
            if (battle.IsInBattle.CurrentValue || !views.IsCurrentViewBattleScreen)
                continue;
            signalObserver.Fire(new WalkieTalkieMessageSignal(Otti, reason, ShowTime));
            if (said < Rests.Length && !await Wait.Seconds(Rests[said]).Unless(cancellationToken))
                return;
            said++;
        }
    }
}
