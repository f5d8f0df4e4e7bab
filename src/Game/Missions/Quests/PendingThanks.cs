using R3;

namespace Korrin.Missions;

/// Thanks for missions, jobs and favours that the player has yet to see. Meanwhile nobody offers him the next favour: he would take them for its pay.
public sealed class PendingThanks
{
    private int _count;

    public event Action? OnChanged;

    public bool IsAny => _count > 0;

    /// What the player is thanked with, and has already: nobody counts it before his eyes until then.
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

/// Whether the player has seen all thanks for what he has done.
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
