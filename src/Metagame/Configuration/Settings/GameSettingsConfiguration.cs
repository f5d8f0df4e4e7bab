namespace Korrin.Common.Metagame.Configuration;

public interface IGameSettingsConfiguration
{
    /// The least duration of a blocking lesson in seconds, so that it can be read.
    const float BlockingTutorialDurationMin = 0.55f;

    float SlowMotionDuration { get; }
    float OffInternetInterval { get; }
    Vector2 JoystickPosition { get; }
    float LastPunchTime { get; }
    float FirstBlockingTutorialDuration { get; }
    float SecondBlockingTutorialDuration { get; }
    float GameCameraRecenteringTime { get; }
    float BattleCameraRecenteringTime { get; }
    float DefaultCameraRecenteringTime { get; }
    float MissionDestroyDistance { get; }
    SpinnerSlowMotionConfig SpinnerSlowMotionConfig { get; }
    int LeaveButtonArenaLevelRequired { get; }
    bool InGameTrackingEventEnabled { get; }
    int AnimationWinLevelRequired { get; }
    TimeSpan InGameTrackingEventSendInterval { get; }
    TimeSpan PerformanceTrackingPeriod { get; }
    TimeSpan MrecAdsPopupCloseButtonShowDelay { get; }
    TimeSpan InterstitialDelayInSeconds { get; }
    TimeSpan MissionDestroyIntervalInSeconds { get; }
}

public sealed class GameSettingsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IGameSettingsConfiguration
{
    private GameSettingsConfig Settings => Config.GameSettings;

    public float SlowMotionDuration => Settings.SlowMotionDuration;
    public float OffInternetInterval => Settings.OffInternetInterval;
    public Vector2 JoystickPosition => Settings.JoystickPosition;
    public float LastPunchTime => Settings.LastPunchTime;
    public float FirstBlockingTutorialDuration =>
        Math.Max(Settings.FirstBlockingTutorialDuration, IGameSettingsConfiguration.BlockingTutorialDurationMin);
    public float SecondBlockingTutorialDuration =>
        Math.Max(Settings.SecondBlockingTutorialDuration, IGameSettingsConfiguration.BlockingTutorialDurationMin);
    public float GameCameraRecenteringTime => Settings.GameCameraRecenteringTime;
    public float BattleCameraRecenteringTime => Settings.BattleCameraRecenteringTime;
    public float DefaultCameraRecenteringTime => Settings.DefaultCameraRecenteringTime;
    public float MissionDestroyDistance => Settings.MissionDestroyDistance;
    public SpinnerSlowMotionConfig SpinnerSlowMotionConfig => Settings.SpinnerSlowMotionConfig;
    public int LeaveButtonArenaLevelRequired => Settings.LeaveButtonArenaLevelRequired;
    public bool InGameTrackingEventEnabled => Settings.InGameTrackingEventEnabled;
    public int AnimationWinLevelRequired => Settings.AnimationWinLevelRequired;
    public TimeSpan InGameTrackingEventSendInterval => TimeSpan.FromSeconds(Settings.InGameTrackingEventSendIntervalSeconds);
    public TimeSpan PerformanceTrackingPeriod => TimeSpan.FromSeconds(Settings.PerformanceTrackingPeriodSeconds);
    public TimeSpan MrecAdsPopupCloseButtonShowDelay => TimeSpan.FromSeconds(Settings.MrecAdsPopupCloseButtonShowDelaySeconds);
    public TimeSpan InterstitialDelayInSeconds => TimeSpan.FromSeconds(Settings.InterstitialDelayInSeconds);
    public TimeSpan MissionDestroyIntervalInSeconds => TimeSpan.FromSeconds(Settings.MissionDestroyIntervalInSeconds);
}
