using Korrin.Common.Metagame.Services;

namespace Korrin.Common.Metagame.Utils;

/// Saves the game when a block of changes ends: using (changes.GetToModify(out var state)) { … }
public readonly struct GameStateModificator(IGameStateStorage storage) : IDisposable
{
    public GameStateModificator GetToModify(out GameState state)
    {
        state = storage.Get();
        return this;
    }

    public void Dispose() => storage.Save();
}
