/*
 * Tracks which containers the player can reach, publishes the foremost one and hands out the
 * content. LootBoxDetector adds and removes containers, and each change of the list goes through
 * Refresh, which sorts it and updates the published value. Opening takes two calls:
 * CanOpenLootBox, which may run a minigame, then OpenLootBox with the same type. The won container
 * is kept between them, because it may have left the list by then.
 */
using R3;

namespace Korrin.World;

/// The containers within the player's reach, and their content.
public interface ILootBoxService
{
    ReadOnlyReactiveProperty<BaseLootBoxObject?> FirstAvailableLootBox { get; }
    IContent GetLootBoxReward(BaseLootBoxObject lootBox);

    /// Lets the player win the container first if it has a minigame. False for whoever asks again meanwhile.
    Task<bool> CanOpenLootBox(LootBoxType lootBoxType);
    void OpenLootBox(LootBoxType lootBoxType);
    void AddLootBox(BaseLootBoxObject lootBox);
    void RemoveLootBox(BaseLootBoxObject lootBox);
    void RemoveAllLootBoxes();
}

public sealed class LootBoxService(
    ILootBoxConfiguration lootBoxConfiguration,
    ISceneProviderService sceneProviderService,
    IRewardSpawner rewardSpawner,
    IContentService contentService,
    IContentClaimController contentClaimController
) : ILootBoxService
{
    private readonly ReactiveProperty<BaseLootBoxObject?> _firstAvailableLootBox = new();
    /// <summary>
    /// Free of duplicates, and sorted by Refresh after each change.
    /// </summary>
    private List<BaseLootBoxObject> _availableLootBoxes = [];

    /// The container whose minigame the player has won. It counts even if the hero in play has changed meanwhile.
    private BaseLootBoxObject? _won;
    private bool _isPlaying;

    public ReadOnlyReactiveProperty<BaseLootBoxObject?> FirstAvailableLootBox => _firstAvailableLootBox;

    public IContent GetLootBoxReward(BaseLootBoxObject lootBox) =>
        lootBox.RewardContent ?? lootBoxConfiguration.GetReward(sceneProviderService.CurrentSceneId!, lootBox.LootBoxType);

    public async Task<bool> CanOpenLootBox(LootBoxType lootBoxType)
    {
        if (_isPlaying)
            return false;
        // Forgets an earlier win, so that a round lost now cannot leave an old container to be
        // opened.
        _won = null;
        var box = Find(lootBoxType);
        // A container without a minigame skips the wait and may be opened at once.
        if (box is IHyperCasualLootBox game && !await IsWon(game))
            return false;
        _won = box;
        return box is not null;
    }

    public void OpenLootBox(LootBoxType lootBoxType)
    {
        // A win counts only for its own type and only once; otherwise the first reachable
        // container of the type is taken.
        var won = _won?.LootBoxType == lootBoxType ? _won : null;
        _won = null;
        // A container that was collected in the meantime is refused, so its reward is not given
        // twice.
        if ((won ?? Find(lootBoxType)) is not { IsCollected: false } box)
            return;
        var reward = GetLootBoxReward(box);
        box.Open();
        // Cash goes to the spawner together with the container it comes from; other content is
        // applied and claimed directly.
        if (reward is ResourceContent { Resource: Cash cash })
            rewardSpawner.SpawnRewardOf(box, cash.Amount);
        else
        {
            contentService.ApplyContent([reward]);
            contentClaimController.ClaimContent(reward);
        }
        // Does nothing if the detector has already removed the container.
        RemoveLootBox(box);
    }

    public void AddLootBox(BaseLootBoxObject lootBox)
    {
        if (_availableLootBoxes.Contains(lootBox) || lootBox.IsCollected || lootBox.IsBlocked)
            return;
        _availableLootBoxes.Add(lootBox);
        Refresh();
    }

    public void RemoveLootBox(BaseLootBoxObject lootBox)
    {
        if (_availableLootBoxes.Remove(lootBox))
            Refresh();
    }

    public void RemoveAllLootBoxes()
    {
        _availableLootBoxes.Clear();
        Refresh();
    }

    private async Task<bool> IsWon(IHyperCasualLootBox game)
    {
        _isPlaying = true;
        // The flag is cleared even when the minigame throws; otherwise no container could be
        // opened any more.
        try
        {
            return await game.HandleHyperCasual();
        }
        finally
        {
            _isPlaying = false;
        }
    }

    private BaseLootBoxObject? Find(LootBoxType lootBoxType) => _availableLootBoxes.Find(box => box.LootBoxType == lootBoxType);

    private void Refresh()
    {
        // The sort is stable, so containers of the same type stay in the order in which they were
        // added. An empty list publishes null.
        _availableLootBoxes = [.. _availableLootBoxes.OrderByDescending(box => box.LootBoxType)];
        _firstAvailableLootBox.Value = _availableLootBoxes.FirstOrDefault();
    }
}
