/*
 * Connects game events to the camp service: quest updates, the start of the gameplay loop and a
 * timer ask it to try spawning, while restarts, a failed revival and a running story mission make
 * it fail accepted camps. When a camp is completed, two independent tasks start, one for the
 * closing sequence with the rating prompt and advertisement, the other for the reward. Neither
 * waits for the other. Initialize must run before Tick has any effect, and Dispose undoes its
 * subscriptions.
 */
using R3;

namespace Korrin.Missions;

/// Decides when camps may appear, and gives the reward for clearing one.
public sealed class CampMissionController(
    ISignalBus signalBus,
    ICampMissionConfiguration configuration,
    ICampMissionService campMissions,
    IAdsService adsService,
    IQuestChainsProgressService questProgress,
    IRewardSpawner rewardSpawner,
    IPlayerProvider playerProvider,
    IRateUsService rateUsService,
    IInterstitialAdsService interstitials,
    IGameplayActivityProvider activities
) : INeedInitialize, ITick, IDisposable
{
    /// Seconds between the last hit and the end of the fight's sequence.
    private const float CompleteMissionDelay = 1;

    private static readonly LocalizationId Cleared = new("camp/Cleared");

    private bool _isInitialized;
    /// <summary>
    /// Seconds gathered since the last timed check; checks caused by events don't reset it.
    /// </summary>
    private float _spawnCheckTimer;
    private IDisposable? _storyListener;

    public void Initialize()
    {
        _isInitialized = true;
        questProgress.OnUpdate += campMissions.TrySpawn;
        signalBus.Subscribe<GameplayLoopStartedSignal>(campMissions.TrySpawn);
        signalBus.Subscribe<MissionRestartSignal>(FailByRestart);
        signalBus.Subscribe<RevivePlayerFailSignal>(FailByDeath);
        signalBus.Subscribe<CampCompletedSignal>(OnCampCompleted);
        // Only the change to running matters; the end of a story mission does nothing here.
        _storyListener = activities
            .GetIsRunningState(GameplayActivityType.MainQuests)
            .Subscribe(isRunning =>
            {
                if (isRunning)
                    campMissions.FailAcceptedCamps(CampFailReason.CampaignMissionConflict);
            });
    }

    public void Dispose()
    {
        // Stops the timed checks as well, even if Tick is still called.
        _isInitialized = false;
        questProgress.OnUpdate -= campMissions.TrySpawn;
        signalBus.Unsubscribe<GameplayLoopStartedSignal>(campMissions.TrySpawn);
        signalBus.Unsubscribe<MissionRestartSignal>(FailByRestart);
        signalBus.Unsubscribe<RevivePlayerFailSignal>(FailByDeath);
        signalBus.Unsubscribe<CampCompletedSignal>(OnCampCompleted);
        _storyListener?.Dispose();
    }

    public void Tick()
    {
        var interval = (float)configuration.SpawnCheckInterval.TotalSeconds;
        // An interval of zero or less switches the timed checks off. The order matters: time is
        // added only when the first two tests let it through. With 5 seconds and steps of 0.5, the
        // tenth call spawns.
        if (!_isInitialized || interval <= 0 || (_spawnCheckTimer += Clock.Delta) < interval)
            return;
        _spawnCheckTimer = 0;
        campMissions.TrySpawn();
    }

    private void FailByRestart() => campMissions.FailAcceptedCamps(CampFailReason.MissionRestart);

    private void FailByDeath() => campMissions.FailAcceptedCamps(CampFailReason.PlayerDead);

    private void OnCampCompleted(CampCompletedSignal signal)
    {
        signalBus.Fire(ThanksToast.For(Cleared, "camp", [])); // the chests pay
        OnCampCompletedAsync(signal.CampSetId).Forget();
        SpawnRewardAsync(signal).Forget();
    }

    /// <summary>
    /// The order is fixed: indicators off, optional pause, rating prompt, advertisement, finished
    /// signal.
    /// </summary>
    private async Task OnCampCompletedAsync(CampSetId campSetId)
    {
        signalBus.Fire(new DeactivateEnemyIndicatorsSignal());
        // The pause is made only when an advertisement could follow; otherwise the rating prompt
        // is tried at once.
        if (adsService.CanShowInterstitial())
            await Wait.Seconds(CompleteMissionDelay);
        await rateUsService.TryShowRateUsAsync();
        // Not awaited, so the finished signal doesn't wait for the advertisement to close.
        interstitials.TryShowAsync(InterstitialPlacementName.ActivityCompleted).Forget();
        signalBus.Fire(new CampCompleteSequenceFinishedSignal(campSetId));
    }

    private async Task SpawnRewardAsync(CampCompletedSignal signal)
    {
        if (configuration.GetRewardConfig(signal.CampSetId!) is not { } reward)
        {
            DevLogs.LogError($"Reward for '{signal.CampSetId}' not found");
            return;
        }
        // Only cash is paid through chests. Any other content gives 0 cash and therefore 0 chests,
        // but the suitcases below still appear.
        var cash = reward.Reward is ResourceContent { Resource: Cash money } ? money.Amount : 0;
        // RewardCount is the number of chests, and each receives the full amount: 500 cash with a
        // count of 3 makes three calls with 500, not shares of it.
        var chests = cash > 0 ? reward.RewardCount : 0;
        // Announced before the first wait, so the promise is already made while the chests are
        // still to come.
        rewardSpawner.PromiseCases(chests, cash);
        // The last enemy may have been thrown into the air: the place on the ground below counts.
        var middle = Ground.At(
            playerProvider.Unit?.Stats.LastAttack.Targets is [{ IsExist: true } last, ..] ? last.Body.Position : signal.SpawnPoint.Position,
            1,
            Ground.AnyDepth
        );
        await Wait.Frame; // until the objects that return to the place exist: chests must not stand in them
        // The player is read again after the wait and may be gone. Without a player, or with one
        // standing right at the middle, the camp's own forward direction is used.
        var ahead = playerProvider.Unit is { IsExist: true, Body: var hero } ? (middle - hero.Position).Flat : Vector3.Zero;
        var room = new ChestRoom(middle, ahead.IsZero() ? signal.SpawnPoint.Rotation * Vector3.Forward : ahead);
        // Chests are placed one after another and before the suitcases, all from the same room.
        for (var i = 0; i < chests; i++)
            await rewardSpawner.SpawnPromisedCaseAsync(room.PlaceChest(), cash);
        for (var i = 0; i < reward.SuitcasesCount; i++)
            SpawnLootManager.SpawnThrowable<Throwable>(new($"{reward.SuitcaseRarity}Suitcase"), room.PlaceSuitcase());
    }
}
