namespace Korrin.Common.Metagame.Entities;

/// A view of one part of the saved game: changes through it change the saved game.
public interface IHasState<out TState>
{
    TState State { get; }
}
