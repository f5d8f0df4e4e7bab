using R3;

namespace Korrin.UI.ViewMediators;

/// Shows a button for the container beside the hero, opens it, and lets the cash fly to its counter. It also shows how many containers of
/// the same kind in the area are open.
public sealed class LootBoxPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPlayerProvider playerProvider,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    CashFlight cashFlight,
    ILootBoxService lootBoxService,
    IInputManager inputManager,
    IGameplayActivityProvider activities,
    IFreePlayStatusProvider freePlay,
    IInterstitialAdsService interstitialAdsService,
    IGameSettingsConfiguration gameSettings,
    IHeroHands hands,
    ISignalObservable signals
) : IViewMediator, INeedInitialize, IDisposable
{
    private const string LootBoxOpenAction = "Interaction";

    /// The speed in metres a second up to which the hero counts as walking and looking at the walls.
    private const float Stroll = 3.5f;

    /// Seconds after a hero appears. Before that the hero did not walk to the place, but was put there.
    private const float Arrived = 2;

    private LootBoxPopupViewModel _lootBoxViewModel = null!;
    private double _spawned = double.MinValue;
    private IDisposable? _boxListener;
    private bool _isActive;

    /// Whether the player only watches: then no button is shown, and the key has no effect.
    private bool _isWatching;

    private BaseLootBoxObject? CurrentLootBox => lootBoxService.FirstAvailableLootBox.CurrentValue;

    public void Initialize()
    {
        _lootBoxViewModel = windowModelsFactory.BuildFor<LootBoxPopupViewModel>(this);
        _lootBoxViewModel.OnOpenBoxButtonClick.AddListener(GetBonusReward);
        _lootBoxViewModel.PlayCollectEffect.AddListener(CollectResource);
        _lootBoxViewModel.MakeInvisible.AddListener(() => _isWatching = true);
        _lootBoxViewModel.MakeVisible.AddListener(() => _isWatching = false);
        _boxListener = lootBoxService.FirstAvailableLootBox.Subscribe(OnCurrentLootBoxUpdate);
        signals.Subscribe<PuzzlePartDoneSignal>(CountPart);
    }

    public void Dispose()
    {
        _boxListener?.Dispose();
        signals.Unsubscribe<PuzzlePartDoneSignal>(CountPart);
    }

    public void Enable()
    {
        if (_isActive)
            return;
        _lootBoxViewModel.Show.Execute(null);
        playerProvider.OnSpawnPlayer += SetPlayer;
        inputManager.States.OnSetState += HandleInputEvent;
        _isActive = true;
        OnCurrentLootBoxUpdate(CurrentLootBox);
        if (playerProvider.Unit is { } player)
            SetPlayer(player);
    }

    public void Disable()
    {
        if (!_isActive)
            return;
        _isActive = false;
        playerProvider.OnSpawnPlayer -= SetPlayer;
        inputManager.States.OnSetState -= HandleInputEvent;
    }

    /// The text on the button, and the ad's placement.
    private static (string Label, RewardedPlacementName Placement) TextsOf(LootBoxType type) =>
        type switch
        {
            LootBoxType.Chest => ("ClaimReward", RewardedPlacementName.LocationLootbox),
            LootBoxType.Dwarf => ("ClaimReward", RewardedPlacementName.DwarfOpen),
            LootBoxType.Graffiti => ("CompleteGraffiti", RewardedPlacementName.LocationGraffiti),
            LootBoxType.CommonSuitcase => ("OpenSuitcase", RewardedPlacementName.CommonSuitcase),
            LootBoxType.LegendarySuitcase => ("OpenSuitcase", RewardedPlacementName.LegendarySuitcase),
            LootBoxType.EpicSuitcase => ("OpenSuitcase", RewardedPlacementName.EpicSuitcase),
            LootBoxType.ZarirovidBox => ("GetHero", RewardedPlacementName.HeroBoxOpen),
            LootBoxType.WizardsChest => ("open", RewardedPlacementName.LocationLootbox),
            LootBoxType.BeachBasket => ("open", RewardedPlacementName.BeachBasket),
            _ => ("open", RewardedPlacementName.LocationLootbox),
        };

    private void SetPlayer(IUnit unit)
    {
        _spawned = Clock.Now;
        _lootBoxViewModel.PlayerHeadPosition.Value = unit.Animator.Bones.GetBone(HumanBone.Head);
    }

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press && action == LootBoxOpenAction && !_isWatching && hands.MayPause)
            GetBonusReward();
    }

    /// Shows a button for the container. A graffiti to finish starts by itself when the hero walks up to it. While running, swinging or
    /// fighting, or during a mission, it has a button, too.
    private void OnCurrentLootBoxUpdate(BaseLootBoxObject? box)
    {
        _lootBoxViewModel.Box.Value = box?.Transform;
        if (box is null)
            _lootBoxViewModel.ShowOpenBoxButton.Execute(false, false, "");
        else if (box.LootBoxType == LootBoxType.Graffiti && IsPlayerWalkingFreely() && !_isWatching)
            GetBonusReward();
        else
            _lootBoxViewModel.ShowOpenBoxButton.Execute(
                true,
                box.IsAdsEnabled,
                $"common_button/{(box is SuitcaseLootBox { IsTicking: true } ? "DefuseSuitcase" : TextsOf(box.LootBoxType).Label)}"
            );
    }

    private bool IsPlayerWalkingFreely() =>
        playerProvider.Unit is { State: { IsOnGround: true, InBattle.CurrentValue: false } } player
        && player.Body.Velocity.Flat.Length() < Stroll
        && Clock.Now > _spawned + Arrived
        && !activities.GetIsRunningState(GameplayActivityType.SideQuests).CurrentValue
        && freePlay.IsFreePlay
        && hands.MayPause;

    private void GetBonusReward()
    {
        if (CurrentLootBox is not { } box)
            return;
        _lootBoxViewModel.OpenedInFrame = Clock.Frame;
        var type = box.LootBoxType;
        if (!box.IsAdsEnabled)
            Open(box);
        else if (type == LootBoxType.Graffiti)
            OpenWhenWon(box).Forget();
        else
        {
            if (!_lootBoxViewModel.WatchAdButton.IsProcessing.Value)
            {
                rewardedAdProcessingUiWrapper.Dispose(false);
                rewardedAdProcessingUiWrapper.Initialize(
                    _lootBoxViewModel.WatchAdButton,
                    new() { Placement = TextsOf(type).Placement, OnSuccess = _ => Open(box) }
                );
            }
            _lootBoxViewModel.WatchAdButton.Click.Execute();
        }
    }

    private async Task OpenWhenWon(BaseLootBoxObject box)
    {
        if (!await lootBoxService.CanOpenLootBox(box.LootBoxType))
            return;
        Open(box);
        await Wait.Seconds((float)gameSettings.InterstitialDelayInSeconds.TotalSeconds);
        await new ShowInterstitialOnLootBoxOpened(interstitialAdsService, new((string?)TextsOf(box.LootBoxType).Placement)).Trigger();
    }

    /// Opens the container. If the area has several containers, it shows how many of this kind are open.
    private void Open(BaseLootBoxObject box)
    {
        lootBoxService.OpenLootBox(box.LootBoxType);
        if (box.Find<LootBoxInitializer>(In.Parents) is not { Count: > 1 } boxes)
            return;
        var (opened, all) = boxes.CountLike(box);
        var (sign, name) = box.LootBoxType switch
        {
            LootBoxType.Graffiti => ("wand", "board/Paintings"),
            LootBoxType.WizardsChest => ("yawn", "board/YawningChests"),
            _ => ("chest", "board/Chests"),
        };
        _lootBoxViewModel.ShowProgress.Execute(sign, name, opened, all);
    }

    private void CountPart(PuzzlePartDoneSignal part) =>
        _lootBoxViewModel.ShowProgress.Execute("gem", part.Kind.ToString()!, part.Done, part.Count);

    private void CollectResource(int type)
    {
        if ((LootBoxType)type is LootBoxType.Chest or LootBoxType.Graffiti or LootBoxType.Dwarf)
            cashFlight.StartFrom(_lootBoxViewModel.CashSpawnAnchor.Value, _lootBoxViewModel.LastCashRewardAmount);
    }
}
