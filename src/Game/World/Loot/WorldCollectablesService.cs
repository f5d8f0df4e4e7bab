namespace Korrin.World;

public interface IWorldCollectablesProgressService
{
    event Action<WorldCollectableItemId>? OnItemCollected;
    IReadOnlyDictionary<WorldCollectableItemId, WorldCollectableState> CollectedItems { get; }

    /// Saves the item as collected and raises OnItemCollected. Does nothing if it is collected already, such as the parcel of a second job.
    void Collect(WorldCollectableItemId itemId, WorldCollectableState state);
    void ChangeState(WorldCollectableItemId itemId, WorldCollectableState state);

    /// Saves the item as not collected, so that it can be taken again.
    void PutBack(WorldCollectableItemId itemId);
    bool IsCollected(WorldCollectableItemId itemId);
    bool IsCarried(WorldCollectableItemId itemId);
}

public sealed class WorldCollectablesProgressService(IGameStateStorage gameStateStorage) : IWorldCollectablesProgressService
{
    public event Action<WorldCollectableItemId>? OnItemCollected;

    public IReadOnlyDictionary<WorldCollectableItemId, WorldCollectableState> CollectedItems => Items;
    private Dictionary<WorldCollectableItemId, WorldCollectableState> Items => gameStateStorage.Get().CollectableSet.CollectedItems;

    public bool IsCollected(WorldCollectableItemId itemId) => Items.ContainsKey(itemId);

    public bool IsCarried(WorldCollectableItemId itemId) => Items.GetValueOrDefault(itemId) == WorldCollectableState.Equipped;

    public void Collect(WorldCollectableItemId itemId, WorldCollectableState state)
    {
        if (!Items.TryAdd(itemId, state))
            return;
        gameStateStorage.Save();
        OnItemCollected?.Invoke(itemId);
    }

    public void ChangeState(WorldCollectableItemId itemId, WorldCollectableState state)
    {
        if (!IsCollected(itemId))
            throw new InvalidOperationException($"Attempt to change state of not collected item {itemId}");
        Items[itemId] = state;
        gameStateStorage.Save();
    }

    public void PutBack(WorldCollectableItemId itemId)
    {
        if (Items.Remove(itemId))
            gameStateStorage.Save();
    }
}

public interface IWorldCollectablesEquipService
{
    void EquipOnUnit(IUnit unit, WorldCollectableItemId itemId);
    void UnequipFromUnit(IUnit unit, WorldCollectableItemId itemId, WorldCollectableState collectableState);

    /// Takes the item from the player when it isn't needed any more. False if it was not carried.
    bool PutAway(WorldCollectableItemId itemId);
}

/// Attaches carried items to the hero. After a change of heroes, the new one carries the same items.
public sealed class WorldCollectablesEquipService(
    IWorldCollectablesProgressService progress,
    IWorldCollectablesConfigurations configurations,
    IAssetDatabase assetDatabase,
    IGameObjectFactory gameObjectFactory,
    IPlayerProvider playerProvider
) : IWorldCollectablesEquipService, IInitialize, IDisposable
{
    /// The hand that holds a second item. The first is in the left one.
    private const HumanBone OtherHand = HumanBone.RightHand;

    public void Initialize() => playerProvider.OnSpawnPlayer += EquipAll;

    public void Dispose() => playerProvider.OnSpawnPlayer -= EquipAll;

    public void EquipOnUnit(IUnit unit, WorldCollectableItemId itemId)
    {
        var config = Get(itemId);
        progress.Collect(itemId, WorldCollectableState.Equipped);
        progress.ChangeState(itemId, WorldCollectableState.Equipped);
        Attach(unit, itemId, config);
    }

    public void UnequipFromUnit(IUnit unit, WorldCollectableItemId itemId, WorldCollectableState collectableState)
    {
        var config = Get(itemId);
        progress.ChangeState(itemId, collectableState);
        if (FindWorn(unit, itemId, config) is { } worn)
            gameObjectFactory.Destroy(worn);
    }

    public bool PutAway(WorldCollectableItemId itemId)
    {
        if (!progress.IsCarried(itemId))
            return false;
        if (playerProvider.Unit is { IsExist: true } player)
            UnequipFromUnit(player, itemId, WorldCollectableState.Default);
        else
            progress.ChangeState(itemId, WorldCollectableState.Default);
        return true;
    }

    private WorldCollectableItemConfig Get(WorldCollectableItemId itemId) =>
        configurations.TryGet(itemId, out var config) ? config : throw new ConfigurationException($"Not found config for {itemId} item.");

    private void EquipAll(IUnit unit)
    {
        foreach (var (itemId, state) in progress.CollectedItems)
            if (state == WorldCollectableState.Equipped && configurations.TryGet(itemId, out var config))
                Attach(unit, itemId, config);
    }

    private void Attach(IUnit unit, WorldCollectableItemId itemId, WorldCollectableItemConfig config)
    {
        if (FindWorn(unit, itemId, config) is not null)
            return;
        var worn = gameObjectFactory.Instantiate(assetDatabase.GetGameObject(config.ViewAssetId), FindHolder(unit, config));
        worn.Name = itemId.ToString()!;
        worn.Transform.LocalPlace = new(config.Offset, config.Rotation);
        if (config.Handle is { } handle)
            worn.Add(new HangsLevel { Handle = handle, Hips = unit.Animator.Bones.GetBone(HumanBone.Hips) });
        worn.IsActive = true;
    }

    /// The bone for an item. If its hand already holds another item, it is the other hand.
    private Transform FindHolder(IUnit unit, WorldCollectableItemConfig config)
    {
        var holder = unit.Animator.Bones.GetBone(config.AnchorBone);
        if (config.AnchorBone != HumanBone.LeftHand)
            return holder;
        foreach (var child in holder.Children)
            if (configurations.TryGet(new(child.SceneObject.Name), out _))
                return unit.Animator.Bones.GetBone(OtherHand);
        return holder;
    }

    private static SceneObject? FindWorn(IUnit unit, WorldCollectableItemId itemId, WorldCollectableItemConfig config)
    {
        foreach (var bone in (ReadOnlySpan<HumanBone>)[config.AnchorBone, OtherHand])
        foreach (var child in unit.Animator.Bones.GetBone(bone).Children)
            if (child.SceneObject.Name == itemId.ToString())
                return child.SceneObject;
        return null;
    }
}

/// Keeps an item upright below the hand that holds it. Where a leg is in the way, the item leans on it.
public sealed class HangsLevel : SceneComponent
{
    /// Metres from the middle of the hips at which the item is beside the leg.
    private const float BesideLeg = 0.46f;

    public required Transform Hips { get; init; }

    /// Metres from the bottom of the item up to where it is held.
    public float Handle { get; init; }

    protected override void OnLateFrame()
    {
        if (Transform.Parent is not { } holder)
            return;
        var aside = (holder.Position - Hips.Position).Flat;
        var up = (Vector3.Up * Handle - aside.Normalized * MathF.Max(0, BesideLeg - aside.Length())).Normalized;
        Transform.Place = new(holder.Position - up * Handle, Quaternion.Between(Vector3.Up, up));
    }
}

public static class WorldCollectablesBindingUtility
{
    public static void BindWorldCollectables(Container container)
    {
        container.Bind<WorldCollectablesProgressService>();
        container.Bind<WorldCollectablesEquipService>();
    }
}
