namespace Korrin.Missions;

public interface IMissionCalls
{
    /// Otti says on the radio why the story goes on just there, as soon as the player has an ear for it.
    Task CallAsync(LocalizationId? reason, CancellationToken cancellationToken);
}

public sealed class MissionCalls(ISignalObserver signalObserver, IPlayerInBattleStatusProvider battle, IViewNavigationTrackingService views) : IMissionCalls
{
    private const float Breath = 3, ShowTime = 8;
    private static readonly LocalizationId Otti = new("radio/Otti");

    public async Task CallAsync(LocalizationId? reason, CancellationToken cancellationToken)
    {
        if (reason is null) return;
        do
        {
            if (!await Wait.Seconds(Breath).Unless(cancellationToken)) return;
        }
        while (battle.IsInBattle.CurrentValue || !views.IsCurrentViewBattleScreen);
        signalObserver.Fire(new WalkieTalkieMessageSignal(Otti, reason, ShowTime));
    }
}
