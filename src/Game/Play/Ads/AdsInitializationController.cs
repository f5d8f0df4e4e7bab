using static Korrin.Common.Metagame.Configuration.Data.AdConfig.AdInitializationMode;

namespace Korrin.Ads;

/// Begins with ads at the start or after a mission, as is configured.
public sealed class AdsInitializationController(
    IAdsService adsService,
    IAdConfiguration adConfiguration,
    ISignalObservable signalObservable,
    IConditionFactory conditionFactory
) : INeedInitialize, IDisposable
{
    public void Initialize()
    {
        signalObservable.Subscribe<LoginCompleteSignal>(TryInitializeAds);
        signalObservable.Subscribe<MainMissionCompleteSignal>(OnMainMissionComplete);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LoginCompleteSignal>(TryInitializeAds);
        signalObservable.Unsubscribe<MainMissionCompleteSignal>(OnMainMissionComplete);
    }

    private void TryInitializeAds()
    {
        if (adsService.IsInitialized)
            return;
        TechFunnelLogger.WriteEventOnes("InitializeAdService.Begin");
        if (adConfiguration.AdsInitializationMode == InitializeAndLoadAfterMission)
            InitializeAfterMission();
        else
            adsService.Initialize(isSuccess =>
            {
                if (isSuccess)
                    LoadAfterMission();
            });
        TechFunnelLogger.WriteEventOnes("InitializeAdService.End");
    }

    private void OnMainMissionComplete()
    {
        if (adsService.IsInitialized)
            LoadAfterMission();
        else if (adConfiguration.AdsInitializationMode == InitializeAndLoadAfterMission)
            InitializeAfterMission();
    }

    private void InitializeAfterMission()
    {
        if (IsMissionComplete())
            adsService.Initialize();
    }

    private void LoadAfterMission()
    {
        if (adConfiguration.AdsInitializationMode == InitializeAtStartupAndLoadAfterMission && IsMissionComplete())
            adsService.InitializeAdNetworks();
    }

    private bool IsMissionComplete()
    {
        using var condition = conditionFactory.Create(
            new IsQuestCompleteConditionConfig { MissionId = adConfiguration.InitializeAdsAfterMission! }
        );
        return condition.IsPassed;
    }
}
