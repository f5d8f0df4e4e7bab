using System.Diagnostics.CodeAnalysis;

namespace Korrin.Session;

/// Collects the experience that the player gains, and has it shown in free play.
public sealed class ProgressionExperienceNotificationService(
    ISignalBus signalBus,
    IBattlePassProvider battlePassProvider,
    IGameStateStorage gameStateStorage,
    IFreePlayStatusProvider freePlayStatusProvider
) : IProgressionExperienceNotificationQueue, INeedInitialize, IDisposable
{
    private readonly Queue<ProgressionProgressSnapshot> _snapshotQueue = [];

    public void Initialize()
    {
        signalBus.Subscribe<BattlePassExperienceChangedSignal>(OnExperienceChanged);
        freePlayStatusProvider.OnStatusChanged += OnFreePlayChanged;
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<BattlePassExperienceChangedSignal>(OnExperienceChanged);
        freePlayStatusProvider.OnStatusChanged -= OnFreePlayChanged;
    }

    public bool TryDequeueSnapshot([NotNullWhen(true)] out ProgressionProgressSnapshot? snapshot) =>
        _snapshotQueue.TryDequeue(out snapshot);

    private void OnExperienceChanged(BattlePassExperienceChangedSignal signal)
    {
        var battlePass = battlePassProvider.Get();
        var counter = battlePass.GetCounter(signal.ProgressionCounterId);
        var before = battlePass.GetLevelInfo(signal.OldExperience);
        var after = battlePass.GetLevelInfo(signal.NewExperience);
        if (after.Level > 0 && before.Level <= 0)
        {
            gameStateStorage.Get().IsNeedShowProgressionPopup = true;
            gameStateStorage.Save();
        }
        _snapshotQueue.Enqueue(new BattlePassProgressSnapshot(before, after, signal.NewExperience - signal.OldExperience));
        if (!counter.IsDeferredExperienceDisplay)
            TryShow();
    }

    private void OnFreePlayChanged(bool isFreePlay) => TryShow();

    private void TryShow()
    {
        if (_snapshotQueue.Count > 0 && freePlayStatusProvider.IsFreePlay)
            signalBus.Fire(new ShowBattlePassExperienceNotificationSignal());
    }
}
