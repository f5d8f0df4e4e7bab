using R3;

namespace Korrin.Missions;

/// Rewards for missions that the player has not seen yet. Until then no side mission is offered, because the player would mistake a reward
/// for its pay.
public sealed class PendingThanks
{
    private int _count;

    public event Action? OnChanged;

    public bool IsAny => _count > 0;

    /// Cash that is paid already, but not yet counted on the screen.
    public ReactiveProperty<int> Cash { get; } = new();

    public async Task Await(Task thanks)
    {
        Change(1);
        try
        {
            await thanks;
        }
        finally
        {
            Change(-1);
            if (!IsAny)
                Cash.Value = 0;
        }
    }

    private void Change(int difference)
    {
        _count += difference;
        OnChanged?.Invoke();
    }
}

/// Whether the player has seen the rewards of all completed missions.
public sealed record IsThankedConditionConfig : IConditionConfig
{
    public string Name => "Thanked for the last mission";
}

public sealed class IsThankedCondition : AbstractCondition
{
    private readonly PendingThanks _pending;

    public IsThankedCondition(IsThankedConditionConfig _, PendingThanks pending)
    {
        _pending = pending;
        pending.OnChanged += Tell;
    }

    public override bool IsPassed => !_pending.IsAny;

    public override void Dispose() => _pending.OnChanged -= Tell;
}
