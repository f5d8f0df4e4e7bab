/*
 * Creates a game and tells its age; check IsGameCreated before asking for the age.
 */
namespace Korrin.Common.Metagame.Services;

/// Begins new games.
public interface IGameService
{
    bool IsGameCreated();
    void CreateGame(CreateGameData data);
    TimeSpan TimeSinceGameCreated { get; }
}
