namespace Korrin.Cheats;

public sealed class InventoryCheatOptions(ICheatService cheatService) : ICheatOptions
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

    public IReadOnlyList<string> GetResources() => [nameof(Cash)];

    private void Add(int amount) => cheatService.ApplyContent(new ResourceContent(new Cash(amount)));
}
