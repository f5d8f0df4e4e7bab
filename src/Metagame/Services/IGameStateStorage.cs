namespace Korrin.Common.Metagame.Services;

/// Owns the one saved game. Whoever changes it asks for a save after.
public interface IGameStateStorage
{
    bool IsStateExists();
    GameState Get();
    void Create(GameState gameState);

    /// Asks for the game to be saved. It is written once, at the end of the frame, however many ask.
    void Save();
}
