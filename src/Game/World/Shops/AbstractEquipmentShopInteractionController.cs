/*
 * Runs a visit to a counter: it brings the player and the camera into place, lets a derived class
 * show its screen, and gives control back afterwards. A caller awaits StartInteractionAsync first
 * and then WaitForInteractionCompletedAsync, whose finally block cleans up after a visit that has
 * started. Both rely on _completion, which is set from the beginning of a visit until End;
 * CompleteInteraction, CancelInteraction or the caller's token ends the wait. Previews and slot
 * views outlive a visit: they are made in OnEnabled and destroyed in OnDisabled, so Construct has
 * to run before the component is enabled.
 */
namespace Korrin.World;

public interface IEquipmentShopInteractionController
{
    bool IsInteractionRunning { get; }

    /// The task ends when the player is at the counter. Without a selected item the shop chooses one.
    Task StartInteractionAsync(EquipmentId? selectedItemId, CancellationToken cancellationToken);

    /// The task ends when the player can move again.
    Task WaitForInteractionCompletedAsync(CancellationToken cancellationToken);
}

/// Where a counter shows one of its items.
public sealed record EquipmentShopSlotConfig
{
    public required EquipmentId EquipmentId { get; init; }
    public Transform? PreviewSpawnPoint { get; init; }
    public Transform? UiSpawnPoint { get; init; }
}

/// A counter. Its items are always visible. A player who looks at them stands still, and the counter has its own camera.
public abstract class AbstractEquipmentShopInteractionController : SceneComponent, IEquipmentShopInteractionController
{
    /// Attributes of a customer: can't move or fight, and can't be hurt.
    private static readonly UnitAttribute[] Staged = [UnitAttributesUtility.CinematicPlaying, UnitAttributesUtility.Invulnerable];

    /// Metres from the camera to companions, and from one companion to the next.
    private const float BehindCamera = 1.2f;
    private const float Apart = 1.3f;

    private readonly List<SceneObject> _previews = [];
    /// <summary>
    /// Holds only slots for which SpawnSlotView returned a view, so its count can differ from that
    /// of the previews.
    /// </summary>
    private readonly Dictionary<EquipmentId, AbstractEquipmentShopSlotViewController> _slotViews = [];
    private IPlayerRepositioningService _playerRepositioningService = null!;
    private IPlayerProvider _playerProvider = null!;
    private ICameraManager _cameraManager = null!;
    private ICompanionsManager _companions = null!;
    private IEquipmentShopSetConfig? _setConfig;
    /// <summary>
    /// Not null while a visit is being prepared or is running; this is what refuses a second start.
    /// </summary>
    private TaskCompletionSource? _completion;

    /// The height of the player's camera before it came here.
    private float _height;

    public required EquipmentShopId ShopId { get; init; }
    public Transform? PlayerPosition { get; init; }
    public Transform? CameraPoint { get; init; }
    public IReadOnlyList<EquipmentShopSlotConfig> Slots { get; init; } = [];

    /// Objects that are visible only while the player looks at the items.
    public IReadOnlyList<SceneObject> InteractionObjects { get; init; } = [];

    public bool IsInteractionRunning { get; private set; }

    /// <summary>
    /// Looked up at first use and then kept. A failed lookup throws and keeps nothing, so the next
    /// use tries again.
    /// </summary>
    protected IEquipmentShopConfig Config => field ??= ResolveConfig();
    protected IEquipmentShop EquipmentShop { get; private set; } = null!;
    protected IUnit? Player => _playerProvider.IsUnitExist ? _playerProvider.Unit : null;
    protected EquipmentId? SelectedItemId { get; set; }

    public void Construct(
        IPlayerRepositioningService playerRepositioningService,
        IPlayerProvider playerProvider,
        ICameraManager cameraManager,
        ICompanionsManager companions,
        IEquipmentShop equipmentShop,
        IEquipmentShopSetConfig setConfig
    )
    {
        _playerRepositioningService = playerRepositioningService;
        _playerProvider = playerProvider;
        _cameraManager = cameraManager;
        _companions = companions;
        EquipmentShop = equipmentShop;
        _setConfig = setConfig;
    }

    public async Task StartInteractionAsync(EquipmentId? selectedItemId, CancellationToken cancellationToken)
    {
        if (_completion is not null)
            throw new InvalidOperationException("Equipment shop interaction is already running");
        if (string.IsNullOrEmpty(selectedItemId))
            EquipmentShop.TryGetSelectedItemId(Config, out selectedItemId);
        // The default item has no place at the counter, so the first other item replaces it: with
        // the items default, A and B and the default selected, A is shown. If the default is the
        // only item, it stays selected.
        if (selectedItemId == Config.DefaultSelectedItemId)
            selectedItemId =
                Config.Items.FirstOrDefault(item => item.EquipmentId != Config.DefaultSelectedItemId)?.EquipmentId ?? selectedItemId;
        SelectedItemId = selectedItemId;
        // Set before the first await, so that a second call is refused while the player is still
        // on the way to the counter.
        _completion = new();
        _height = _cameraManager.PlayerCamera?.AxisRotations.Y ?? 0;
        // State changes are heard only during a visit, so the views may be out of date by now.
        RefreshSlotViews();
        SetStaged(true);
        try
        {
            if (PlayerPosition is { } standing)
                await _playerRepositioningService.MoveToPositionAsync(PositionConfigUtility.Convert(standing), alignCamera: false);
            if (CameraPoint is { } view)
            {
                PutFriendsBehind(view);
                await SetInteractionCameraAsync(view, cancellationToken);
            }
            ShowScreen();
        }
        catch
        {
            // WaitForInteractionCompletedAsync refuses to run after a failed start, so the player
            // and the camera are released here. This also sets _completion to null, which makes
            // another try possible.
            End();
            throw;
        }
        // Reached only if the screen was shown without an error. Until the flag below is set,
        // WaitForInteractionCompletedAsync throws.
        EquipmentShop.OnStateChanged += HandleEquipmentShopStateChanged;
        IsInteractionRunning = true;
    }

    public async Task WaitForInteractionCompletedAsync(CancellationToken cancellationToken)
    {
        if (!IsInteractionRunning || _completion is not { } completion)
            throw new InvalidOperationException("Equipment shop interaction was not started");
        try
        {
            await completion.Task.WaitAsync(cancellationToken);
        }
        finally
        {
            // Runs after completion, cancellation and errors alike. HideScreen comes before End,
            // so a derived class can put the hero back in order before the player gets control
            // again.
            EquipmentShop.OnStateChanged -= HandleEquipmentShopStateChanged;
            HideScreen();
            End();
        }
    }

    /// <summary>
    /// A visit can be ended more than once, for example by the close button and then by another
    /// window; TrySetResult ignores the later calls.
    /// </summary>
    protected void CompleteInteraction() => _completion?.TrySetResult();

    protected void CancelInteraction() => _completion?.TrySetCanceled();

    protected abstract void ShowScreen();
    protected abstract void HideScreen();
    protected abstract SceneObject? SpawnPreview(EquipmentShopSlotConfig slot, EquipmentShopItemConfig item);
    protected abstract AbstractEquipmentShopSlotViewController? SpawnSlotView(EquipmentShopSlotConfig slot, EquipmentShopItemConfig item);

    protected virtual void HandleEquipmentShopStateChanged(EquipmentId equipmentId, EquipmentFamilyId family)
    {
        if (family == Config.Family)
            RefreshSlotViews();
    }

    protected override void OnEnabled()
    {
        foreach (var slot in Slots)
        {
            // The default item and items that the config doesn't know get neither a preview nor a
            // view.
            if (slot.EquipmentId == Config.DefaultSelectedItemId || !Config.TryGetItemConfig(slot.EquipmentId, out var item))
                continue;
            if (SpawnPreview(slot, item) is { } preview)
                _previews.Add(preview);
            if (SpawnSlotView(slot, item) is not { } view)
                continue;
            view.Initialize(item, EquipmentShop.GetDisplayState(item));
            _slotViews[slot.EquipmentId] = view;
        }
    }

    protected override void OnDisabled()
    {
        // Makes a running WaitForInteractionCompletedAsync throw a cancellation, and its finally
        // block then hides the screen. Without a visit this does nothing.
        CancelInteraction();
        foreach (var preview in _previews)
            preview.Destroy();
        foreach (var view in _slotViews.Values)
            view.SceneObject.Destroy();
        _previews.Clear();
        _slotViews.Clear();
    }

    private IEquipmentShopConfig ResolveConfig()
    {
        if (_setConfig is null)
            throw new InvalidOperationException($"Equipment shop set config is not bound for {SceneObject.Name}");
        return _setConfig.TryGetConfig(ShopId, out var config)
            ? config
            : throw new InvalidOperationException($"Equipment shop config with id {ShopId} was not found for {SceneObject.Name}");
    }

    private void RefreshSlotViews()
    {
        foreach (var (id, view) in _slotViews)
            if (Config.TryGetItemConfig(id, out var item))
                view.SetDisplayState(EquipmentShop.GetDisplayState(item));
    }

    /// Puts companions behind the camera. In front of it they would stand in the counter or hide the items.
    private void PutFriendsBehind(Transform view)
    {
        if (Player is not { } player)
            return;
        var friends = _companions.ActiveCompanions;
        for (var i = 0; i < friends.Count; i++)
        {
            // The row is centred on the camera: three companions stand at -1.3, 0 and 1.3 metres
            // to its right, two at -0.65 and 0.65. Dividing by 2f keeps the half that an even
            // number needs.
            var place = view.Position - view.Forward.Flat.Normalized * BehindCamera + view.Right * (i - (friends.Count - 1) / 2f) * Apart;
            // The search starts at the player's height, because the camera point may be well above
            // the floor. A companion stays where it is if no free point is found.
            if (Navigation.TryFindPoint(place with { Y = player.Body.Position.Y }, Apart, Areas.All, out var free))
                friends[i].PutAt(free);
        }
    }

    /// Sets the camera twice: the second time at the end of the frame, because other code moves it too.
    private async Task SetInteractionCameraAsync(Transform view, CancellationToken cancellationToken)
    {
        if (_cameraManager.GetCamera(CameraType.Static) is not { } still)
            return;
        _cameraManager.SetCamera(CameraType.Static);
        _cameraManager.CompleteCurrentBlend();
        still.Transform.Place = view.Place;
        await Wait.EndOfFrame.With(cancellationToken);
        still.Transform.Place = view.Place;
    }

    private void End()
    {
        // Without a player there is no animator to bring the camera back, so the camera manager
        // does it.
        if (Player is { } player)
        {
            player.Animator.Camera.SetCameraToGameState();
            player.Animator.Camera.CompleteCameraBlend();
        }
        else
            _cameraManager.SetCamera(CameraType.Game);
        if (_cameraManager.PlayerCamera is { } own)
            own.AxisRotations = own.AxisRotations with { Y = _height };
        SetStaged(false);
        SelectedItemId = null;
        IsInteractionRunning = false;
        _completion = null;
    }

    private void SetStaged(bool isStaged)
    {
        // End can also run after the component was disabled, when some of these objects may be
        // gone already.
        foreach (var shown in InteractionObjects)
            if (shown.IsAlive)
                shown.IsActive = isStaged;
        _cameraManager.GetCamera(CameraType.Game)?.EnabledInput = !isStaged;
        if (Player is not { } player)
            return;
        if (isStaged)
        {
            // Both holds are made in the name of this counter, so the releases below have to pass
            // the same object.
            player.Input.Hold(this);
            player.State.Attributes.Hold(this, Staged);
        }
        else
        {
            player.Input.Release(this);
            player.State.Attributes.Release(this);
        }
    }
}
