namespace Korrin.Common.Metagame.Entities;

/// The whole saved game.
public sealed class Game : IHasState<GameState>
{
    public Game(GameState state)
    {
        AssertUtils.NotNull(state, nameof(state));
        State = state;
        Inventory = new(state.Inventory);
    }

    public GameState State { get; }
    public Inventory Inventory { get; }
}
