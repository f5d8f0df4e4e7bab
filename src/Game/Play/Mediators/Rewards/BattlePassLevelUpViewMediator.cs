/*
 * Prepares and runs the window that announces a filled page. Open picks the rewards to present,
 * fills the view model and shows the window through the navigator; OnEnable then starts a
 * coroutine that puts the rewards in the light by turns, and OnDisable stops it and closes the
 * stage. _shown and ViewModel.SkillSlots are parallel lists, so an index means the same reward in
 * both. LogbookRewards supplies the texts and the hero who acts on the stage.
 */
namespace Korrin.UI.ViewMediators;

/// Pauses the game to show a page that was just filled, with a way to the logbook now or later.
public sealed class BattlePassLevelUpViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IUINavigator navigator,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IWindowProvider windowProvider,
    IBattlePassSequenceService battlePassSequenceService,
    IBattlePassSequenceConfiguration battlePassSequenceConfiguration,
    IRandomSkillService randomSkillService,
    LogbookRewards rewards,
    IAssetDatabase assetDatabase,
    IAdsService adsService
) : GiftViewMediator<BattlePassLevelUpViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string TurnOfPageSoundKey = "TrustFull";
    private const string Placement = "BattlePassLevelUp";
    private const int RandomSkillCount = 3;
    private const float TurnSeconds = 4;

    private readonly CoroutineContainer _turns = new();
    private IReadOnlyList<LogbookReward> _shown = [];

    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, Close);
        ObeyOnceSeen(ViewModel.Later, () => navigator.Back());
    }

    /// Shows a page that has just been filled, until it is closed. Nothing is granted here: the player takes the reward in the logbook.
    public Task Open(int level)
    {
        // The premium reward decides the whole page. If it is a CharacterRandomSkillContent, three
        // random skills are shown as a choice and the free side is left out; otherwise the page
        // shows the free reward and then the premium one. _shown has to be set before ShowAsync,
        // because OnEnable starts the turns from it.
        var below = Read(BattlePassSequenceId.Premium);
        var isSurprise = below is CharacterRandomSkillContent;
        _shown = isSurprise
            ? [.. randomSkillService.GetRandomSkills(RandomSkillCount).Select(skill => rewards.Of(new SkillContent(skill.Id, 1)))]
            : [rewards.Of(Read(BattlePassSequenceId.Free)), rewards.Of(below)];
        ViewModel.Pages.Value = battlePassSequenceService.GetRewards(BattlePassSequenceId.Premium).Count;
        ViewModel.Level.Value = level;
        var looks = battlePassSequenceConfiguration.GetViewConfig();
        ViewModel.DistrictIcon.Value = assetDatabase.GetSprite(looks.LogoSpriteAssetId);
        ViewModel.LevelBg.Value = assetDatabase.GetSprite(looks.LevelSpriteAssetId);
        ViewModel.LevelUpKey.Value = looks.LevelUpTitle.ToString()!;
        ViewModel.Invitation.Value = isSurprise ? "page/Choose" : "page/Gives";
        ViewModel.SkillSlots.Show(_shown.Select(Make));
        return ViewModel.ShowAsync(() => navigator.Show<BattlePassLevelUpViewModel>());

        IContent Read(BattlePassSequenceId side) => battlePassSequenceService.GetReward(side, level).RewardContent.Content;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        adsService.ThrottleInterstitial(ThrottleReason.ThrottleByRewardedScreen);
        GlobalAudioPlayer.PlaySFX(TurnOfPageSoundKey);
        Begin(0);
    }

    protected override void OnDisable()
    {
        _turns.Stop();
        rewards.Hide();
    }

    private BattlePassSkillRewardViewModel Make(LogbookReward reward, int index)
    {
        var slot = new BattlePassSkillRewardViewModel
        {
            Icon = { Value = reward.Icon },
            TitleKey = { Value = reward.Title },
            Amount = { Value = reward.Amount },
        };
        // A click starts the turns afresh from the chosen slot, so the rotation goes on from
        // there.
        slot.Choose.AddListener(() => Begin(index));
        return slot;
    }

    private void Begin(int index)
    {
        // With nothing to show, Light would index an empty list and the modulo would divide by
        // zero.
        if (_shown.Count > 0)
            _turns.Start(TakeTurns(index));
    }

    private Routine TakeTurns(int index)
    {
        // Three rewards are lit in the order 0, 1, 2, 0, because (2 + 1) % 3 is 0. A single reward
        // is lit once and the routine ends.
        for (; ; index = (index + 1) % _shown.Count)
        {
            Light(index);
            if (_shown.Count == 1)
                yield break;
            yield return Wait.RealSeconds(TurnSeconds);
            // After the four seconds the turn is prolonged while the slot is marked as read or its
            // demonstration has not been shown in full.
            while (ViewModel.SkillSlots[index].IsRead || !rewards.WasSeen(_shown[index]))
                yield return Wait.Frame;
        }
    }

    private void Light(int index)
    {
        var reward = _shown[index];
        for (var i = 0; i < _shown.Count; i++)
            ViewModel.SkillSlots[i].IsInLight.Value = i == index;
        ViewModel.Type.Value = reward.Type;
        // The hero's name is added, because several heroes can learn the same skill.
        ViewModel.TitleText.Value = reward.Skill is null
            ? reward.Title
            : Texts.Get("hud/Named", ("Name", Texts.Get($"hero/{reward.Hero.Id}")), ("Words", Texts.Get(reward.Title)));
        ViewModel.Description.Value = reward.Description;
        rewards.Pose(reward);
    }

    private void Close()
    {
        // This page is left before the logbook is shown, and the logbook learns where it was
        // opened from before it appears.
        navigator.Back();
        windowProvider.GetScreen<BattlePassScreenModel>().OpenedFrom.OnNext(Placement);
        navigator.Show<BattlePassScreenModel>();
    }
}
