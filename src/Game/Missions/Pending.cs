/*
 * Once LoginCompleteSignal fires, spawns the selected squad member, activates the unit and closes
 * the loading popup.
 */
using Korrin.UI;

namespace Korrin.Missions;

/// Until there are quests: the hero stands in the city and may go anywhere.
public sealed class PendingMainQuests(
    ISignalObservable signalObservable, IWindowProvider windowProvider, IPlayerFactory playerFactory, IPlayerProvider playerProvider, IHeroesSquadService squad)
    : IInitialize, IDisposable
{
    public void Initialize() => signalObservable.Subscribe<LoginCompleteSignal>(Show);
    public void Dispose() => signalObservable.Unsubscribe<LoginCompleteSignal>(Show);

    private void Show()
    {
        playerFactory.SpawnPlayer(squad.SelectedMember);
        // `Unit` is read without a null check, so this has to come after the spawn that is
        // expected to set it.
        playerProvider.Unit!.IsActive = true;
        var loading = windowProvider.GetPopup<LoadingPopupViewModel>(true);
        loading.UpdateProgress.Execute(1, 0, 0);
        loading.Hide.Execute(null);
    }
}
