/*
 * Counts street encounters in the saved state, once when they begin and once when they are
 * completed. The number of begun encounters serves both as the current activation id and as the
 * activity count for statistics, so abandoned encounters count too.
 */
namespace Korrin.Common.Metagame.Services;

/// Counts scuffles in the streets.
public interface IEncounterProgressService
{
    int CurrentEncounterActivationId { get; }
    void ActivateEncounter();
    void CompleteEncounter(IReadOnlyList<IContent> reward);
}

public sealed class EncounterProgressService(IContentService contentService, IGameStateStorage gameStateStorage) : IEncounterProgressService
{
    private EncounterProgressState Encounters => gameStateStorage.Get().EncounterProgress;

    public int CurrentEncounterActivationId => Encounters.ActivationAmount;

    public void ActivateEncounter()
    {
        // Raises the id that CurrentEncounterActivationId returns, so each activation gets a
        // number of its own.
        Encounters.ActivationAmount++;
        gameStateStorage.Save();
    }

    public void CompleteEncounter(IReadOnlyList<IContent> reward)
    {
        Encounters.CompleteAmount++;
        contentService.ApplyContent(reward);
    }
}

public interface IActivityStatsProvider
{
    /// How many encounters have begun; -1 before there is a saved game.
    int GetCompletedActivityCount();
}

public sealed class ActivityStatsProvider(IGameStateStorage gameStateStorage) : IActivityStatsProvider
{
    /// <summary>
    /// The check avoids reading a state that isn't there, and -1 stays distinct from a real count
    /// of 0.
    /// </summary>
    public int GetCompletedActivityCount() =>
        gameStateStorage.IsStateExists() ? gameStateStorage.Get().EncounterProgress.ActivationAmount : -1;
}
