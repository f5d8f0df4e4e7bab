namespace Korrin.Cheats;

public sealed class InventoryCheatOptions(ICheatService cheatService, IResourceFlowMediator flow, IWindowProvider windows) : ICheatOptions
{
    private const int Much = 100000;

    [CheatOption(CheatCategory.Inventory, "Resource", 0, Choices = nameof(GetResources))]
    public string CurrentResource { get; set; } = nameof(Cash);

    [CheatOption(CheatCategory.Inventory, "Value", 1)]
    public int InventoryInputValue { get; set; }

    [CheatOption(CheatCategory.Inventory, "Add", 2)]
    public void Add() => Add(InventoryInputValue);

    [CheatOption(CheatCategory.Inventory, "Add +100000", 3)]
    public void AddBig() => Add(Much);

    /// Where the cash of this run came from, and what it was spent on.
    [CheatOption(CheatCategory.Inventory, "Cash Flow", 4)]
    public string CashFlow => string.Join(", ", flow.Cash.Select(entry => $"{entry.Key} {entry.Value:+0;-0}"));

    public IReadOnlyList<string> GetResources() => [nameof(Cash)];

    /// Received cash is shown over the hero's head. A negative amount takes cash away without that.
    private void Add(int amount)
    {
        if (amount <= 0)
        {
            cheatService.ApplyContent(new ResourceContent(new Cash(amount)));
            return;
        }
        var income = windows.GetPopup<CashIncomeViewModel>(asSingle: true);
        income.CashRewardAmount = amount;
        income.CollectReward.Execute();
    }
}
