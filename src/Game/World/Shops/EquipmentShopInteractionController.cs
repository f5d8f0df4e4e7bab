/*
 * Connects the popup of a counter with its shop: arrows change the selected item, and the action
 * button buys it, takes it or puts it away. ShowScreen adds the listeners and HideScreen removes
 * them, with the base class calling both once per visit. A new selection goes through
 * ShowSelected, which replaces the floating item and then calls RefreshPopupState; actions and
 * shop events refresh the popup from the shop's state. SelectedItemId is the shared state behind
 * all this, and the popup's texts and buttons are worked out from it again at each refresh.
 */
namespace Korrin.World;

/// Shows its items one after the other, and sells them.
public class EquipmentShopInteractionController : AbstractEquipmentShopInteractionController
{
    private const string NotEnoughResource = "ui_hint_message/NotEnoughResource";
    private const string ForAlmo = "ui_hint_message/ForAlmo";
    private const string NotTaken = "counter/NotTaken";
    private const string Taken = "counter/Taken";

    /// The share of the way to a tray that the item moves. It floats in front of the counter, so this looks like the whole way.
    private const float Nearer = 0.65f;

    private IEquipmentConfiguration _equipmentConfiguration = null!;
    private IAssetDatabase _assetDatabase = null!;
    private IGameObjectFactory _gameObjectFactory = null!;
    private IWindowProvider _windowProvider = null!;
    private IUINavigator _uiNavigator = null!;
    private IUiHintService _hintService = null!;
    private AbstractEquipmentShopSlotViewController? _extraCharacteristicsSlotView;
    /// <summary>
    /// Owned by this class: it is destroyed when another item is selected and when the screen
    /// closes.
    /// </summary>
    private SceneObject? _selectedPreview;

    /// Where the selected item floats above the middle of the counter.
    private Vector3? _middle;

    public GameObjectAssetId? SlotViewAssetId { get; init; }

    /// The place of the sign with the special properties of the selected item.
    public Transform? ExtraCharacteristicsSlotSpawnPoint { get; init; }

    /// Where the selected item is shown close to the camera.
    public Transform? SelectedPreviewPoint { get; init; }

    /// <summary>
    /// Fetched at first use and kept between visits, so what ShowScreen adds to it has to be
    /// removed again, or a second visit would run each action twice.
    /// </summary>
    protected SimpleShopPopupViewModel PopupViewModel => field ??= _windowProvider.GetPopup<SimpleShopPopupViewModel>(asSingle: true);
    protected virtual bool CompleteInteractionOnClose => true;
    protected virtual bool DisableCloseButton => false;

    /// True if the selected item is shown close to the camera; some counters show it in another way.
    protected virtual bool IsSelectedPreviewNeeded => true;

    /// <summary>
    /// Built anew at each call. The default item is left out because it is what the hero goes back
    /// to, and isn't offered for sale.
    /// </summary>
    private List<EquipmentShopItemConfig> VisibleItems => [.. Config.Items.Where(item => item.EquipmentId != Config.DefaultSelectedItemId)];

    public void Construct(
        IEquipmentConfiguration equipmentConfiguration,
        IAssetDatabase assetDatabase,
        IGameObjectFactory gameObjectFactory,
        IWindowProvider windowProvider,
        IUINavigator uiNavigator,
        IUiHintService hintService
    )
    {
        _equipmentConfiguration = equipmentConfiguration;
        _assetDatabase = assetDatabase;
        _gameObjectFactory = gameObjectFactory;
        _windowProvider = windowProvider;
        _uiNavigator = uiNavigator;
        _hintService = hintService;
    }

    protected override void ShowScreen()
    {
        PopupViewModel.SelectPrevious.AddListener(SelectPreviousItem);
        PopupViewModel.SelectNext.AddListener(SelectNextItem);
        if (CompleteInteractionOnClose)
            PopupViewModel.Close.AddListener(CompleteInteraction);
        PopupViewModel.ExecuteAction.AddListener(ExecuteSelectedItemAction);
        PopupViewModel.DisableCloseButton.Value = DisableCloseButton;
        // Fills the popup before the navigator shows it, so that it doesn't open with the texts of
        // an earlier visit.
        ShowSelected();
        _uiNavigator.Show(PopupViewModel);
        _uiNavigator.OnShowScreen += LeaveWithWindow;
    }

    /// When a reward closes this screen, the interaction ends too.
    private void LeaveWithWindow(IWindowViewModelBase next)
    {
        if (next is BattleScreenViewModel)
            CompleteInteraction();
    }

    protected override void HideScreen()
    {
        // Removed before Back is called below, so a window that Back brings up doesn't count as a
        // reason to leave.
        _uiNavigator.OnShowScreen -= LeaveWithWindow;
        PopupViewModel.SelectPrevious.RemoveListener(SelectPreviousItem);
        PopupViewModel.SelectNext.RemoveListener(SelectNextItem);
        PopupViewModel.Close.RemoveListener(CompleteInteraction);
        PopupViewModel.ExecuteAction.RemoveListener(ExecuteSelectedItemAction);
        PopupViewModel.DisableCloseButton.Value = false;
        PopupViewModel.Hide.Execute(null);
        // If a reward has ended the visit, the street is open already.
        if (_uiNavigator.IsEqualToLastWindow(PopupViewModel))
            _uiNavigator.Back();
        Clear(ref _selectedPreview);
        ShowExtraCharacteristics(null);
    }

    protected override void HandleEquipmentShopStateChanged(EquipmentId equipmentId, EquipmentFamilyId family)
    {
        // The base method skips other families, but the popup is refreshed for those too.
        base.HandleEquipmentShopStateChanged(equipmentId, family);
        RefreshPopupState();
    }

    /// Shows another item, which is now selected.
    protected virtual void ShowSelected()
    {
        Clear(ref _selectedPreview);
        if (IsSelectedPreviewNeeded && SelectedItemId is { } id)
        {
            // Spawning comes after the move, but the item would follow in any case, since it
            // becomes a child of SelectedPreviewPoint, whose parent is what moves.
            MovePreviewOver(id);
            _selectedPreview = SpawnItem(id, SelectedPreviewPoint);
        }
        RefreshPopupState();
    }

    /// The item floats over its own tray. Over another one, it would seem to have that one's price.
    private void MovePreviewOver(EquipmentId id)
    {
        if (SelectedPreviewPoint?.Parent is not { } turntable || FindTray() is not { } tray)
            return;
        // The middle is remembered the first time, before anything has moved, so shifts don't add
        // up. Only the part along the counter counts, and height and depth stay. A tray 2 metres
        // to the right of the middle moves the item 1.3 metres to the right; a tray 1 metre to the
        // left then puts it 0.65 metres left of the middle, wherever it was before.
        var middle = _middle ??= turntable.Position;
        turntable.Position = middle + Transform.Right * (Vector3.Dot(tray.Position - middle, Transform.Right) * Nearer);

        Transform? FindTray() => Slots.FirstOrDefault(slot => slot.EquipmentId == id)?.PreviewSpawnPoint;
    }

    /// <summary>
    /// Called only if the shop reports success, after the sound and before the popup is refreshed.
    /// </summary>
    protected virtual void OnPurchaseSucceeded(EquipmentShopItemConfig item) { }

    /// <summary>
    /// Called after an item was taken with the action button. Going back to the default item
    /// doesn't call it.
    /// </summary>
    protected virtual void OnEquipSucceeded(EquipmentShopItemConfig item) { }

    protected override SceneObject? SpawnPreview(EquipmentShopSlotConfig slot, EquipmentShopItemConfig item) =>
        SpawnItem(item.EquipmentId, slot.PreviewSpawnPoint);

    protected override AbstractEquipmentShopSlotViewController? SpawnSlotView(EquipmentShopSlotConfig slot, EquipmentShopItemConfig item) =>
        SpawnSlotView(slot.UiSpawnPoint);

    private void SelectPreviousItem() => ShiftSelection(-1);

    private void SelectNextItem() => ShiftSelection(1);

    private void ShiftSelection(int offset)
    {
        if (VisibleItems is not { Count: > 0 } items)
            return;
        // FindIndex gives -1 for an item that isn't in the list, and Max turns this into the first
        // place, so the next item is then the second one.
        var selected = Math.Max(0, items.FindIndex(item => item.EquipmentId == SelectedItemId));
        // Adding the count keeps the number from going below zero before the remainder is taken.
        // With three items, going back from 0 gives (0 - 1 + 3) % 3 = 2, and going on from 2 gives
        // (2 + 1 + 3) % 3 = 0.
        SelectedItemId = items[(selected + offset + items.Count) % items.Count].EquipmentId;
        ShowSelected();
    }

    private void RefreshPopupState()
    {
        var popup = PopupViewModel;
        // Without a known item the popup is emptied and locked, so that nothing of the item before
        // stays on it.
        if (!Config.TryGetItemConfig(SelectedItemId, out var item))
        {
            popup.Title.Value = "";
            popup.PriceLabel.Value = "";
            popup.ConditionLabel.Value = "";
            popup.Note.Value = "";
            popup.ButtonState.Value = SimpleShopActionButtonState.Locked;
            popup.CanExecuteAction.Value = false;
            ShowExtraCharacteristics(null);
            return;
        }
        var state = EquipmentShop.GetDisplayState(item);
        popup.Title.Value = item.EquipmentId.ToString()!;
        // Price and condition exclude each other: the label that doesn't fit the state is emptied.
        // An item that has no purchase method gives a null price, which is formatted as an empty
        // text.
        popup.PriceLabel.Value =
            state == EquipmentShopItemDisplayState.Price
                ? EquipmentShopDisplayTextUtility.FormatPrice((item.AcquireMethod as EquipmentShopPurchaseMethodConfig)?.Price)
                : "";
        popup.ConditionLabel.Value =
            state == EquipmentShopItemDisplayState.Condition
                ? EquipmentShopDisplayTextUtility.FormatConditions(item.AcquireMethod?.AdditionalConditions, "")
                : "";
        // The first case comes before the states, so an item that the present hero can't use gets
        // this note even if it is owned or worn.
        popup.Note.Value = state switch
        {
            _ when !IsForPlayer(item.EquipmentId) => ForAlmo,
            EquipmentShopItemDisplayState.Equip => NotTaken,
            EquipmentShopItemDisplayState.Unequip => Taken,
            _ => "",
        };
        popup.ButtonState.Value = state switch
        {
            EquipmentShopItemDisplayState.Price => SimpleShopActionButtonState.Buy,
            EquipmentShopItemDisplayState.Equip => SimpleShopActionButtonState.Equip,
            EquipmentShopItemDisplayState.Unequip => SimpleShopActionButtonState.Unequip,
            _ => SimpleShopActionButtonState.Locked,
        };
        popup.CanExecuteAction.Value = state != EquipmentShopItemDisplayState.Condition;
        ShowExtraCharacteristics(item);
    }

    private void ExecuteSelectedItemAction()
    {
        if (!Config.TryGetItemConfig(SelectedItemId, out var item))
            return;
        // The action state can say Price where the display state says Equip, as for a free item.
        // The guarded case must stay above the plain Price case, so that such an item is taken at
        // once instead of only being bought. For a condition nothing is done except the refresh.
        switch (EquipmentShop.GetActionState(item))
        {
            case EquipmentShopItemDisplayState.Unequip:
                PutAway(item.EquipmentId);
                break;
            case EquipmentShopItemDisplayState.Equip:
            case EquipmentShopItemDisplayState.Price when EquipmentShop.GetDisplayState(item) == EquipmentShopItemDisplayState.Equip:
                if (TryTake(item))
                    OnEquipSucceeded(item);
                break;
            case EquipmentShopItemDisplayState.Price:
                Buy(item);
                break;
        }
        RefreshPopupState();
    }

    /// True if the present hero can use the item. The others are shown when a hero comes who can.
    private bool IsForPlayer(EquipmentId id)
    {
        var item = _equipmentConfiguration.GetEquipmentItemConfig(id);
        // Trails fit anyone, even when no player is present. Other items need a positioning entry
        // for the hero's preset, so without a player they count as not usable.
        return item.Family == EquipmentFamilyId.BroomTrail
            || Player is { } player && item.PositioningConfigs.Exists(place => place.UnitId == player.Stats.Preset.Id);
    }

    /// Free items are shown like owned ones. They are bought automatically when the player takes them.
    private bool TryTake(EquipmentShopItemConfig item)
    {
        // The response isn't looked at, because an item that is owned already comes through here
        // too. The ownership check below decides whether it can be put on.
        if (EquipmentShop.GetDisplayState(item) == EquipmentShopItemDisplayState.Equip)
            EquipmentShop.TryPurchase(item);
        if (!EquipmentShop.IsOwned(item.EquipmentId))
            return false;
        EquipmentShop.Equip(item.EquipmentId);
        return true;
    }

    private void Buy(EquipmentShopItemConfig item)
    {
        var response = EquipmentShop.TryPurchase(item);
        // Any response except success plays the refusing sound, but only a lack of resources also
        // shows a hint.
        GlobalAudioPlayer.PlaySFX(response == ResponseState.Success ? "Buy" : "Refuse");
        if (response == ResponseState.Success)
            OnPurchaseSucceeded(item);
        else if (response == ResponseState.NotEnoughResource)
            _hintService.Show(PopupViewModel.ActionPosition.Value, NotEnoughResource);
    }

    /// Goes back to the default item.
    private void PutAway(EquipmentId equipmentId)
    {
        var usual = Config.DefaultSelectedItemId;
        // Tries the default item first, which may be free and not yet owned. If the config doesn't
        // list it but the player owns it, it is put on directly. Otherwise the present item is
        // just taken off and nothing replaces it.
        if (Config.TryGetItemConfig(usual, out var item) && TryTake(item))
            return;
        if (usual is not null && EquipmentShop.IsOwned(usual))
            EquipmentShop.Equip(usual);
        else
            EquipmentShop.Unequip(equipmentId);
    }

    private void ShowExtraCharacteristics(EquipmentShopItemConfig? item)
    {
        // The sign is made anew at each refresh, so the old one has to go first. It may have been
        // destroyed elsewhere, hence the check.
        if (_extraCharacteristicsSlotView is { IsAlive: true } old)
            old.SceneObject.Destroy();
        // A null item ends up here as an empty id, so passing null only removes the sign.
        _extraCharacteristicsSlotView = string.IsNullOrEmpty(item?.ExtraCharacteristicsLocalizationId)
            ? null
            : SpawnSlotView(ExtraCharacteristicsSlotSpawnPoint);
        _extraCharacteristicsSlotView?.HasRoom = true;
        // The item can't be null here: a view exists only if the item had a text id.
        _extraCharacteristicsSlotView?.Initialize(item!, EquipmentShopItemDisplayState.Condition);
    }

    private SceneObject? SpawnItem(EquipmentId equipmentId, Transform? at) =>
        Spawn(_equipmentConfiguration.GetEquipmentItemConfig(equipmentId).ObjectAssetId, at);

    private AbstractEquipmentShopSlotViewController? SpawnSlotView(Transform? at) =>
        Spawn(SlotViewAssetId, at)?.Find<AbstractEquipmentShopSlotViewController>();

    private SceneObject? Spawn(GameObjectAssetId? assetId, Transform? at)
    {
        // A missing place or asset means that this counter doesn't show the thing, so callers have
        // to accept null.
        if (at is null || string.IsNullOrEmpty(assetId))
            return null;
        var made = _gameObjectFactory.Instantiate(_assetDatabase.GetGameObject(assetId), at);
        // The new object is a child of the given place; resetting its local values puts it exactly
        // there, whatever position, rotation or scale the asset brought along.
        made.Transform.LocalPlace = new(Vector3.Zero, Quaternion.Identity);
        made.Transform.LocalScale = Vector3.One;
        return made;
    }

    private static void Clear(ref SceneObject? thing)
    {
        thing?.Destroy();
        // Passed by reference so that the field itself is emptied, and a second call doesn't
        // destroy the same object again.
        thing = null;
    }
}
