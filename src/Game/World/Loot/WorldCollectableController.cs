namespace Korrin.World;

/// An item that lies in its place until the player takes it. If the player leaves the game with the item in the hand, it lies there again.
public sealed class WorldCollectableController : SceneComponent
{
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;
    private const float Reading = 3.5f; // seconds

    private IWorldCollectablesProgressService _progress = null!;
    private IWorldCollectablesConfigurations _configurations = null!;
    private IWorldCollectablesEquipService _equip = null!;
    private IAssetDatabase _assets = null!;
    private IGameObjectFactory _objects = null!;
    private IPlayerProvider _player = null!;
    private IUiHintService _hints = null!;
    private SceneObject? _look;

    public required WorldCollectableItemId CollectableItemId { get; init; }

    /// The parent of its model.
    public required Transform AssetRoot { get; init; }

    /// What the hero says when taking it.
    public LocalizationId? MessageId { get; init; }

    public void Construct(
        IWorldCollectablesProgressService progress,
        IWorldCollectablesConfigurations configurations,
        IWorldCollectablesEquipService equip,
        IAssetDatabase assets,
        IGameObjectFactory objects,
        IPlayerProvider player,
        IUiHintService hints
    )
    {
        _progress = progress;
        _configurations = configurations;
        _equip = equip;
        _assets = assets;
        _objects = objects;
        _player = player;
        _hints = hints;
        // If the player left the game with the item in the hand, it has not been paid for yet and lies in its place again.
        if (progress.IsCarried(CollectableItemId))
            progress.PutBack(CollectableItemId);
    }

    /// Takes the item into the hand to look at it.
    public void Take()
    {
        if (_player.Unit is not { } hero || _progress.IsCollected(CollectableItemId))
            return;
        Hide();
        _equip.EquipOnUnit(hero, CollectableItemId);
        if (MessageId is { } message)
            _hints.ShowBubbleMessageAsync(hero.Body.Transform, message, Reading, OverHead).Forget();
    }

    /// Puts the item away.
    public void PutAway()
    {
        if (_player.Unit is { } hero && _progress.IsCarried(CollectableItemId))
            _equip.UnequipFromUnit(hero, CollectableItemId, WorldCollectableState.Default);
        SceneObject.IsActive = false;
    }

    protected override void OnEnabled()
    {
        if (_progress.IsCollected(CollectableItemId))
            SceneObject.IsActive = false;
        else if (_look is null && _configurations.TryGet(CollectableItemId, out var config))
            _look = _objects.Instantiate(_assets.GetGameObject(config.ViewAssetId), AssetRoot);
    }

    protected override void OnDisabled() => Hide();

    private void Hide()
    {
        _look?.Destroy();
        _look = null;
    }
}
