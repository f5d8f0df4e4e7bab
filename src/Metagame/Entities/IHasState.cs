namespace Korrin.Common.Metagame.Entities;

/// A view of one part of the saved game: what is changed through it is changed there.
public interface IHasState<out TState>
{
    TState State { get; }
}
