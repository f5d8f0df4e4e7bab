namespace Korrin.World;

/// Knows the boxes below its object: those that the player has opened stay open.
public sealed class LootBoxInitializer : SceneComponent
{
    private IGameStateStorage _gameStateStorage = null!;

    public required SceneId SceneId { get; init; }

    public void Construct(IGameStateStorage gameStateStorage) => _gameStateStorage = gameStateStorage;

    protected override void OnCreated()
    {
        var progress = _gameStateStorage.Get().LootBoxProgressState;
        foreach (var box in FindAll<BaseLootBoxObject>(In.AllChildren))
        {
            box.Initialize(SceneId);
            var opened = box.LootBoxType switch
            {
                LootBoxType.Chest or LootBoxType.WizardsChest => progress.OpenedChest,
                LootBoxType.Graffiti => progress.OpenedGraffiti,
                _ => null,
            };
            if (opened is not null && opened.TryGetValue(SceneId, out var ids) && ids.Contains(box.Id)) box.SetCollected();
        }
    }
}
