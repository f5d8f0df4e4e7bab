namespace Korrin.Missions;

public sealed class MissionCalls(
    ISignalObserver signalObserver,
    IPlayerInBattleStatusProvider battle,
    IGameplayActivityProvider activities,
    IHeroHands hands,
    IWindowProvider windows
)
{
    /// Seconds between two checks whether the player has time for the message, and seconds for which it is shown.
    private const float CheckInterval = 3;
    private const float ShowTime = 14;

    /// Seconds of silence before each message. After the last one only the mark remains.
    private static readonly float[] Rests = [0, 90, 300];
    private static readonly LocalizationId Otti = new("radio/Otti");

    private bool IsOnAnotherErrand => activities.GetIsRunningState(GameplayActivityType.SideQuests).CurrentValue;

    /// Otti explains on the radio why the story continues at this place, as soon as the player is not busy. The message is repeated twice
    /// for players who take their time. It ends when the mission begins, so that it does not cover the first scene.
    public async Task CallAsync(LocalizationId? reason, CancellationToken cancellationToken)
    {
        if (reason is null)
            return;
        foreach (var rest in Rests)
        {
            if (!await Wait.Seconds(rest).Unless(cancellationToken))
                return;
            do
            {
                if (!await Wait.Seconds(CheckInterval).Unless(cancellationToken))
                    return;
            } while (battle.IsInBattle.CurrentValue || !hands.AreFree || IsOnAnotherErrand);
            signalObserver.Fire(new WalkieTalkieMessageSignal(Otti, reason, ShowTime));
            if (!await Wait.Seconds(ShowTime).Unless(cancellationToken))
            {
                windows.GetPopup<DialoguePopupViewModel>(asSingle: true).HangUp.Execute();
                return;
            }
        }
    }
}
