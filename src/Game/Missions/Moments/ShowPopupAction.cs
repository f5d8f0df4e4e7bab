namespace Korrin.Session;

/// Shows a popup. The task completes when it is closed.
public abstract class ShowPopupAction<T>(IWindowProvider windowProvider) : ITriggerableAction
    where T : class, IPopupViewModelBase
{
    public virtual int Priority => 0;

    public Task Trigger()
    {
        var popup = windowProvider.GetPopup<T>(true);
        OnBeforeShow(popup);
        return popup.ShowAsync(() => popup.TryShow.Execute(null));
    }

    protected virtual void OnBeforeShow(T viewModel) { }
}

public sealed class TryShowForceUpdatePopupAtStartup(IWindowProvider windowProvider)
    : ShowPopupAction<ForceUpdateViewModel>(windowProvider);

public sealed class TryShowCommunityLinkPopup(IWindowProvider windowProvider) : ShowPopupAction<CommunityLinkViewModel>(windowProvider)
{
    protected override void OnBeforeShow(CommunityLinkViewModel viewModel) => viewModel.OfferShowReason = OfferShowReason.MissionComplete;
}

/// Announces a new feature, once for each saved game.
public sealed class ShowNewFeatureUpdatePopup(IWindowProvider windowProvider, IGameStateStorage gameStateStorage) : ITriggerableAction
{
    public int Priority => 10;

    public Task Trigger()
    {
        var state = gameStateStorage.Get();
        if (state.IsNewFeatureScreenShown)
            return Task.CompletedTask;
        state.IsNewFeatureScreenShown = true;
        gameStateStorage.Save();
        return new Popup(windowProvider).Trigger();
    }

    private sealed class Popup(IWindowProvider windowProvider) : ShowPopupAction<NewFeatureUpdatePopupViewModel>(windowProvider);
}

/// Announces the features that the last mission of the story has unlocked: a moment after new heroes are shown, and before the next mission
/// begins. Features that the player has already used are not announced.
public sealed class ShowUnlockFeatureScreen(
    IUINavigator navigator,
    IFeatureUnlockConfiguration featureUnlockConfiguration,
    IAssetDatabase assetDatabase,
    ICampaignLevelProvider campaignLevelProvider,
    IMainQuestService story,
    ITutorialService lessons,
    WindowQueue windows
) : ITriggerableAction
{
    public int Priority => 0;

    public Task Trigger()
    {
        var level = campaignLevelProvider.CurrentLevel;
        return featureUnlockConfiguration.FindFeatureUnlockInfo(level) is { } feature
            ? windows.ShowAsync(Occasion.Quiet, () => Show(feature, level))
            : Task.CompletedTask;
    }

    private Task Show(IFeatureUnlockInfo feature, int level)
    {
        if (story.HasAcceptedMission() || campaignLevelProvider.CurrentLevel != level)
            return Task.CompletedTask; // the story has gone on, so the popup is out of date
        if (feature.FeatureName == FeatureName.Heroes && lessons.HasEvent(TutorialEventId.VisitedHeroesScreenBeforeTutorial))
            return Task.CompletedTask;
        var screen = navigator.Show<UnlockFeatureScreenViewModel>();
        screen.BodyIcon.Value = assetDatabase.GetSprite(feature.BodyIcon);
        screen.LocalizedHeaderTextKey.Value = feature.LocalizedHeaderTextKey.ToString()!;
        screen.LocalizedBodyTextKey.Value = feature.LocalizedBodyTextKey.ToString()!;
        screen.LocalizedBottomTextKey.Value = feature.LocalizedBottomTextKey.ToString()!;
        return screen.Hide.WaitEventAsync();
    }
}

/// Plays the hero's animation for a victory, unless the player is busy.
public sealed class PlayCharacterWinAnimation(
    IPlayerProvider playerProvider,
    IViewNavigationTrackingService views,
    IGameFeaturesConfiguration features
) : ITriggerableAction
{
    /// Seconds for which the player is held during the animation, if the settings ask for less than its whole length.
    private const float ShortHold = 0.5f;

    /// Seconds after which nobody would know why the hero is glad: other actions may have had to wait for a quiet moment.
    private const float Fresh = 5;

    private readonly double _wonAt = Clock.Now;

    public int Priority => 5;

    public async Task Trigger()
    {
        if (
            Clock.Now > _wonAt + Fresh
            || !views.IsCurrentViewBattleScreen
            || playerProvider is not { IsUnitExist: true, Unit: { } hero }
            || !hero.Input.IsActive
        )
            return;
        if (!hero.Body.IsGrounded || hero.State.InBattle.CurrentValue || hero.State.IsDead || TalkManners.WalksOn)
            return;
        AnimatorTriggerInfo? animation = null;
        if (!hero.TryGetWinAnimation(ref animation))
            return;
        hero.Movement.StopMove();
        hero.Input.Hold(this, InputHold.Controls);
        var seconds = hero.Animator.SetTrigger(animation!);
        playerProvider.OnSpawnPlayer += Free;
        await Wait.Seconds(features.UseCustomInputDisableDelayForWinAnimation ? ShortHold : seconds);
        playerProvider.OnSpawnPlayer -= Free;
        hero.Input.Release(this);
        await Wait.Until(() => views.IsCurrentViewBattleScreen);

        // Otherwise the hold would pass to the next hero, who has no pose to finish.
        void Free(IUnit next) => hero.Input.Release(this);
    }
}

/// Shows outfits that were won in a fight, as soon as there is a quiet moment.
public sealed class ShowCharacterSkinUnlocked(ICharacterSkinUnlockNotificationService skins, WindowQueue windows) : ITriggerableAction
{
    public int Priority => 0;

    public async Task Trigger()
    {
        var isAny = true;
        while (isAny)
            await windows.ShowAsync(Occasion.Quiet, Show);

        Task Show() => (isAny = skins.TryShowSkinNotification(out var window)) ? window!.Hide.WaitEventAsync() : Task.CompletedTask;
    }
}

/// Registers the actions for each moment.
public sealed class TriggerableActionsInitializer(ITriggerableActionsQueueController queue) : INeedInitialize
{
    public void Initialize()
    {
        queue.RegisterAction<TryShowForceUpdatePopupAtStartup>(TriggerableActionTriggerType.Login);
        queue.RegisterAction<StartThrottlingWhenGameLoaded>(TriggerableActionTriggerType.GameLoaded);
        queue.RegisterAction<ShowInterstitialOnStart>(TriggerableActionTriggerType.GameLoaded);
        queue.RegisterAction<ShowDiscordBannerOnStart>(TriggerableActionTriggerType.GameLoaded);
        queue.RegisterAction<ShowNewFeatureUpdatePopup>(TriggerableActionTriggerType.GameLoaded);
        queue.RegisterAction<TryShowCommunityLinkPopup>(TriggerableActionTriggerType.GameLoaded);
        queue.RegisterAction<PlayCharacterWinAnimation>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<ShowUnlockFeatureScreen>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<ShowCharacterSkinUnlocked>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<ShowDiscordBannerOnCampaignMissionComplete>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<TryShowRateUs>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<ShowInterstitialAfterLevel>(TriggerableActionTriggerType.MainQuestComplete);
        queue.RegisterAction<PlayCharacterWinAnimation>(TriggerableActionTriggerType.SideQuestComplete);
        queue.RegisterAction<ShowCharacterSkinUnlocked>(TriggerableActionTriggerType.SideQuestComplete);
        queue.RegisterAction<TryShowRateUs>(TriggerableActionTriggerType.SideQuestComplete);
        queue.RegisterAction<ShowInterstitialAfterLevel>(TriggerableActionTriggerType.SideQuestComplete);
        queue.RegisterAction<TryShowRateUs>(TriggerableActionTriggerType.EncounterMissionComplete);
        queue.RegisterAction<ShowInterstitialAfterLevel>(TriggerableActionTriggerType.EncounterMissionComplete);
    }
}
