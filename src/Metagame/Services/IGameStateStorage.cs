namespace Korrin.Common.Metagame.Services;

/// Owns the one saved game. Whoever changes it asks for a save after.
public interface IGameStateStorage
{
    bool IsStateExists();
    GameState Get();
    void Create(GameState gameState);

    /// Written once, at the end of the frame, however many ask.
    void Save();
}
