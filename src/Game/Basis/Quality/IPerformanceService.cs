namespace Korrin.Infrastructure;

/// Decides how much the device can draw, and applies it.
public interface IPerformanceService : INeedInitialize
{
    event Action<PerformanceSettingsData>? OnSettingsUpdated;

    /// The player's choice, else what the device can do.
    QualityLevel CurrentQualityLevel { get; }

    /// The settings applied last. They may be changed before they are applied again.
    PerformanceSettingsData CurrentPerformanceSettings { get; }
    void SetIsBattleStarted(bool isBattleStarted);

    /// Whether the player has chosen the level. Then the game does not change it.
    bool IsQualityChosen { get; }

    /// Sets a level that the game has chosen. The lowest one is applied, but never saved.
    void SetQualityLevel(QualityLevel qualityLevel);

    /// Sets the level that the player has chosen. From then on the game does not change it.
    void ChooseQualityLevel(QualityLevel qualityLevel);

    /// Takes the player's choice back: the machine is judged anew, and the game may adapt the level again.
    void ForgetQualityChoice();
    QualityLevel GetCalculatedQualityLevel();
    void ApplyPerformanceSettings();
    void LogDetectedTier();
}
