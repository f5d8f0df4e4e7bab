using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Session;

/// Shows a banner when one is configured for the moment and its conditions hold.
public abstract class AbstractShowBanner<T>(
    ISceneLoadService sceneLoadService,
    IWindowProvider windowProvider,
    IConditionService conditionService,
    IGameStateStorage gameStateStorage,
    IGameConfigProvider gameConfigProvider
) : ITriggerableAction
    where T : BannerPopupViewModel
{
    public virtual int Priority => 0;

    /// Whether the banner is shown only once for each saved game.
    protected abstract bool ShowOnce { get; }
    protected abstract OfferShowReason OfferShowReason { get; }

    /// Whether the banner has an address: without one it would lead nowhere.
    protected virtual bool HasAddress => true;

    public Task Trigger() =>
        sceneLoadService.IsSceneLoading || !HasAddress || !gameConfigProvider.Get().BannerSetConfig.Any(IsDue) || ShowOnce && WasShown()
            ? Task.CompletedTask
            : new Popup(windowProvider, OfferShowReason).Trigger();

    private bool IsDue(BannerConfig banner) =>
        !string.IsNullOrEmpty(banner.Id)
        && banner.ShowConditions.Find(condition => condition.ShowReason == OfferShowReason) is { } moment
        && moment.ConditionConfigs.TrueForAll(conditionService.Check);

    private bool WasShown()
    {
        var state = gameStateStorage.Get();
        if (state.IsDiscordBannerShown)
            return true;
        state.IsDiscordBannerShown = true;
        gameStateStorage.Save();
        return false;
    }

    private sealed class Popup(IWindowProvider windowProvider, OfferShowReason reason) : ShowPopupAction<T>(windowProvider)
    {
        protected override void OnBeforeShow(T viewModel) => viewModel.Reason = reason;
    }
}

public sealed class ShowDiscordBannerOnStart(
    ISceneLoadService sceneLoadService,
    IWindowProvider windowProvider,
    IConditionService conditionService,
    IGameStateStorage gameStateStorage,
    IGameConfigProvider gameConfigProvider,
    ICommunityLinkConfiguration communityLinkConfiguration
) : AbstractShowBanner<DiscordPopupViewModel>(sceneLoadService, windowProvider, conditionService, gameStateStorage, gameConfigProvider)
{
    public override int Priority => 999;
    protected override bool ShowOnce => true;
    protected override OfferShowReason OfferShowReason => OfferShowReason.Startup;
    protected override bool HasAddress => !string.IsNullOrEmpty(communityLinkConfiguration.DiscordUrl);
}

public sealed class ShowDiscordBannerOnCampaignMissionComplete(
    ISceneLoadService sceneLoadService,
    IWindowProvider windowProvider,
    IConditionService conditionService,
    IGameStateStorage gameStateStorage,
    IGameConfigProvider gameConfigProvider,
    ICommunityLinkConfiguration communityLinkConfiguration
) : AbstractShowBanner<DiscordPopupViewModel>(sceneLoadService, windowProvider, conditionService, gameStateStorage, gameConfigProvider)
{
    protected override bool ShowOnce => false;
    protected override OfferShowReason OfferShowReason => OfferShowReason.MissionComplete;
    protected override bool HasAddress => !string.IsNullOrEmpty(communityLinkConfiguration.DiscordUrl);
}
