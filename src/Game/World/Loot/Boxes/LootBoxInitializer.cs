namespace Korrin.World;

/// The containers below its object. Those that the player has opened before stay open.
public sealed class LootBoxInitializer : SceneComponent
{
    private IGameStateStorage _gameStateStorage = null!;

    public required SceneId SceneId { get; init; }

    public void Construct(IGameStateStorage gameStateStorage) => _gameStateStorage = gameStateStorage;

    public int Count => Boxes.Count;

    private List<BaseLootBoxObject> Boxes => field ??= [.. FindAll<BaseLootBoxObject>(In.AllChildren)];

    /// How many containers of this kind in the same district are open, and how many there are.
    public (int Opened, int All) CountLike(BaseLootBoxObject box)
    {
        var alike = Boxes.FindAll(other => other.LootBoxType == box.LootBoxType && other.DistrictId == box.DistrictId);
        return (alike.Count(IsOpened), alike.Count);
    }

    protected override void OnCreated()
    {
        foreach (var box in Boxes)
        {
            box.Initialize(SceneId);
            if (IsOpened(box))
                box.SetCollected();
        }
    }

    private bool IsOpened(BaseLootBoxObject box)
    {
        var progress = _gameStateStorage.Get().LootBoxProgressState;
        var opened = box.LootBoxType switch
        {
            LootBoxType.Chest or LootBoxType.WizardsChest => progress.OpenedChest,
            LootBoxType.Graffiti => progress.OpenedGraffiti,
            _ => null,
        };
        return opened is not null && opened.TryGetValue(SceneId, out var ids) && ids.Contains(box.Id);
    }
}
