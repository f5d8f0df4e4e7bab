namespace Korrin.UI.ViewMediators;

/// Shows the names of missions when they begin.
public sealed class MissionsJournalPopupViewMediator(
    IWindowProvider windowProvider,
    ISignalObservable signalObservable,
    WatchedScenes watched
) : IViewMediator, INeedInitialize, ITick, IDisposable
{
    private static readonly SpriteAssetId Icon = new("quest");
    private MissionsJournalPopupViewModel? _viewModel;

    public void Initialize()
    {
        _viewModel = windowProvider.GetPopup<MissionsJournalPopupViewModel>(asSingle: true);
        _viewModel.TryShow.AddListener(_ => Enable());
        signalObservable.Subscribe<ShowMissionInJournalSignal>(ShowRecord);
    }

    public void Dispose() => signalObservable.Unsubscribe<ShowMissionInJournalSignal>(ShowRecord);

    public void Tick() => _viewModel?.IsSquadHidden = watched.IsWatching;

    public void Enable() => _viewModel!.Show.Execute(null);

    public void Disable() { }

    private void ShowRecord(ShowMissionInJournalSignal signal) =>
        _viewModel!.ShowRecord.Execute(
            new(Assets.Find<Sprite>(Icon.ToString()!), Theme.Amber, signal.Name.ToString() ?? "", signal.ShowDuration)
        );
}
