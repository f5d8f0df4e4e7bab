using System.Diagnostics.CodeAnalysis;
using R3;

namespace Korrin.Session;

/// Collects the experience that the player gains, and has it shown in free play.
public sealed class ProgressionExperienceNotificationService(
    ISignalBus signalBus,
    IBattlePassProvider battlePassProvider,
    IGameStateStorage gameStateStorage,
    IFreePlayStatusProvider freePlayStatusProvider,
    IPlayerInBattleStatusProvider battle,
    PendingThanks thanks
) : IProgressionExperienceNotificationQueue, INeedInitialize, IDisposable
{
    /// Seconds within which a mission begins its thanks. Experience without thanks, such as for a cleared camp, is shown after them.
    private const float ThanksBegin = 2;

    private readonly Queue<ProgressionProgressSnapshot> _snapshotQueue = [];
    private readonly CoroutineContainer _later = new();

    /// The experience before and during the present fight: it is shown as one gain.
    private (int From, int To)? _fought;
    private IDisposable? _battleListener;

    public void Initialize()
    {
        signalBus.Subscribe<BattlePassExperienceChangedSignal>(OnExperienceChanged);
        freePlayStatusProvider.OnStatusChanged += OnFreePlayChanged;
        thanks.OnChanged += OnThanksChanged;
        _battleListener = battle.IsInBattle.Subscribe(isInBattle =>
        {
            if (!isInBattle)
                TellFight();
        });
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<BattlePassExperienceChangedSignal>(OnExperienceChanged);
        freePlayStatusProvider.OnStatusChanged -= OnFreePlayChanged;
        thanks.OnChanged -= OnThanksChanged;
        _battleListener?.Dispose();
        _later.Stop();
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
        if (battle.IsInBattle.CurrentValue)
        {
            _fought = (_fought?.From ?? signal.OldExperience, signal.NewExperience);
            return;
        }
        _snapshotQueue.Enqueue(new BattlePassProgressSnapshot(before, after, signal.NewExperience - signal.OldExperience));
        if (counter.IsDeferredExperienceDisplay)
            _later.Start(TellUnlessThanked());
        else
            TryShow();
    }

    private void TellFight()
    {
        if (_fought is not var (from, to))
            return;
        _fought = null;
        var battlePass = battlePassProvider.Get();
        _snapshotQueue.Enqueue(new BattlePassProgressSnapshot(battlePass.GetLevelInfo(from), battlePass.GetLevelInfo(to), to - from));
        TryShow();
    }

    private Routine TellUnlessThanked()
    {
        yield return Wait.Seconds(ThanksBegin);
        OnThanksChanged();
    }

    private void OnFreePlayChanged(bool isFreePlay) => TryShow();

    /// Experience from a mission is shown after the mission's thanks, also when the player did not wait for them.
    private void OnThanksChanged()
    {
        if (!thanks.IsAny)
            TryShow();
    }

    private void TryShow()
    {
        if (_snapshotQueue.Count > 0 && freePlayStatusProvider.IsFreePlay)
            signalBus.Fire(new ShowBattlePassExperienceNotificationSignal());
    }
}
