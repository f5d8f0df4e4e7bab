namespace Korrin.Common.Metagame.Configuration.Data;

/// Settings of play. Times are seconds.
public sealed class GameSettingsConfig
{
    public float SlowMotionDuration { get; set; }
    public float OffInternetInterval { get; set; } = 0.1f;
    public Vector2 JoystickPosition { get; set; }
    public float LastPunchTime { get; set; } = 5;
    public float FirstBlockingTutorialDuration { get; set; }
    public float SecondBlockingTutorialDuration { get; set; }
    public float GameCameraRecenteringTime { get; set; }
    public float BattleCameraRecenteringTime { get; set; }
    public float DefaultCameraRecenteringTime { get; set; }
    public float MissionDestroyDistance { get; set; }
    public SpinnerSlowMotionConfig SpinnerSlowMotionConfig { get; set; } = new();
    public int LeaveButtonArenaLevelRequired { get; set; }
    public bool InGameTrackingEventEnabled { get; set; }
    public float InGameTrackingEventSendIntervalSeconds { get; set; } = 10;
    public float PerformanceTrackingPeriodSeconds { get; set; } = 10;
    public int AnimationWinLevelRequired { get; set; }
    public float MrecAdsPopupCloseButtonShowDelaySeconds { get; set; } = 3;
    public float InterstitialDelayInSeconds { get; set; } = 1;
    public float MissionDestroyIntervalInSeconds { get; set; } = 0.5f;
}

/// How slowly time goes while the player chooses another hero.
public sealed class SpinnerSlowMotionConfig
{
    public float EnableSlowMotionDuration { get; set; } = 0.3f;
    public float ResetSlowMotionDuration { get; set; } = 0.1f;
    public float SlowMotionTimeScaleValue { get; set; } = 0.05f;
}
