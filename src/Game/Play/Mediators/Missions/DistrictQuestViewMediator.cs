namespace Korrin.UI.ViewMediators;

/// The wish list of the district in which the player is. An outfit that was earned is put on at once.
public sealed class DistrictQuestViewMediator(
    IPauseService pauseService,
    IWindowModelsFactory windowModelsFactory,
    IDistrictQuestService districtQuestService,
    IDistrictIdProvider districtIdProvider,
    IAssetDatabase assetDatabase,
    ICharacterSkinService characterSkinService,
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    IViewNavigationTrackingService viewNavigationTrackingService,
    HeroPages heroPages,
    IScreenChangeActionsChain screenChange
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private DistrictQuestViewModel _viewModel = null!;

    public void Initialize()
    {
        if (gameFeaturesConfiguration.IsByTimeInterstitialEnabled)
            return;
        _viewModel = windowModelsFactory.BuildFor<DistrictQuestViewModel>(this);
        _viewModel.Close.AddListener(() => Close().Forget());
    }

    protected override void OnEnable()
    {
        RefreshRewards();
        _viewModel.Show.Execute(null);
    }

    private async Task Close()
    {
        await screenChange.ExecuteAsync();
        _viewModel.Hide.Execute(null);
    }

    /// Adds the district's cards and removes those of others.
    private void RefreshRewards()
    {
        var rewards = districtQuestService.GetViewInfos(districtIdProvider.PlayerCurrentDistrictId);
        for (var i = _viewModel.Items.Count - 1; i >= 0; i--)
            if (rewards.All(reward => reward.CharacterSkinId != _viewModel.Items[i].CharacterSkinId))
                _viewModel.Items.RemoveAt(i);
        foreach (var reward in rewards)
        {
            var known = _viewModel.Items.FirstOrDefault(item => item.CharacterSkinId == reward.CharacterSkinId);
            var item = known ?? new() { CharacterSkinId = reward.CharacterSkinId! };
            item.CounterTarget = reward.Target;
            item.Counter.OnNext(reward.Current);
            item.Title.Value = reward.Title;
            item.Description.Value = reward.Description;
            item.RewardImage.Value = assetDatabase.GetSprite(reward.SkinSpriteId!);
            item.BackgroundImage.Value = assetDatabase.GetSprite(reward.BackgroundSpriteId!);
            item.PetImage.Value = string.IsNullOrEmpty(reward.PetSpriteId) ? null : assetDatabase.GetSprite(reward.PetSpriteId);
            item.IsHighlighted.Value = reward.IsHighlighted;
            item.State.Value =
                reward.IsObtained ? DistrictQuestRewardState.Collected
                : reward.CanUnlock ? DistrictQuestRewardState.Available
                : DistrictQuestRewardState.Unavailable;
            item.Claim.AddListener(Claim);
            if (known is null)
                _viewModel.Items.Add(item);
        }
    }

    private void Claim(string skinId)
    {
        var skin = new CharacterSkinId(skinId);
        if (!characterSkinService.CanObtainSkin(skin))
            return;
        characterSkinService.Wear(skin);
        _viewModel.Hide.Execute(null);
        heroPages.ShowOutfits(skin);
    }
}
