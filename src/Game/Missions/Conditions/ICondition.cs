namespace Korrin.Missions;

/// Something in the game that a mission waits for.
public interface ICondition : IDisposable
{
    bool IsPassed { get; }
    event Action<bool>? OnChangeState;
}
