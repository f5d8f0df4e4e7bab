/*
 * Keeps the preview of the selected hero up to date: the figure on the stand, the parts already
 * won, and the button that offers a way to win the hero. Selections, unlocks and changes of skin
 * lead to Show, which fills the view model and, while the window is open, the stand. For a hero
 * who is won with parts, SetCharacter also starts a countdown to the next cake. When the time is
 * up, Boost starts an ad, and its success leads to GiveCake.
 */
using R3;
using Timer = DefaultUtils.Timers.Timer;

namespace Korrin.UI.ViewMediators;

/// Shows the selected hero, and how the hero can be won if the player does not have them yet.
public sealed class PreviewCharacterViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewCharacterSelectionProvider selectionProvider,
    ICharacterProvider characterProvider,
    ICharacterUpgradeService characterUpgradeService,
    IBattlePassSequenceService battlePassSequenceService,
    RewardedAdProcessingUiWrapper rewardedAdProcessingUiWrapper,
    ISignalObservable signalObservable,
    IUnitStand unitStand,
    HeroModels heroModels,
    SkillFilms films,
    HeroTrust trust
) : IHeroesScreenPart, INeedInitialize, IDisposable
{
    private static readonly BattlePassSequenceId[] Pages = [new("Free"), new("Premium")];

    private PreviewCharacterViewModel _viewModel = null!;
    private CharacterSelectViewModel _characters = null!;
    private Timer? _countdown;
    /// <summary>
    /// While this is false, Show still updates the view model but does not dress the figure or play
    /// a film.
    /// </summary>
    private bool _isEnabled;

    /// <summary>
    /// The hero on display, read back from the view model. Callbacks that arrive late compare their
    /// hero with this one.
    /// </summary>
    private CharacterId CurrentCharacter => new(_viewModel.CharacterId.Value);

    public void Initialize()
    {
        var screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        _viewModel = screen.PreviewCharacterViewModel;
        _characters = screen.CharacterSelectViewModel;
        _viewModel.Boost.AddListener(Boost);
        _viewModel.RotateCharacter.AddListener(unitStand.RotateCharacter);
        unitStand.Picture.Subscribe(picture => _viewModel.Figure.Value = picture);
        unitStand.Percent.Subscribe(share => _viewModel.Revealed.Value = share);
        // These subscriptions last until Dispose, so the view model follows the selection even
        // while the window is closed.
        selectionProvider.CharacterSelected += SetCharacter;
        characterUpgradeService.OnNextCharacterUnlocked += ShowUnlocked;
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(ChangeClothes);
    }

    public void Dispose()
    {
        selectionProvider.CharacterSelected -= SetCharacter;
        characterUpgradeService.OnNextCharacterUnlocked -= ShowUnlocked;
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(ChangeClothes);
        _countdown?.Stop();
    }

    public void Enable()
    {
        // Must be set before SetCharacter is called, or Show would return before it dresses the
        // figure.
        _isEnabled = true;
        unitStand.SetActive(true);
        unitStand.SetCharacterVisibility(true);
        SetCharacter(selectionProvider.SelectedCharacterId!);
    }

    public void Disable()
    {
        _isEnabled = false;
        unitStand.SetActive(false);
        _countdown?.Stop();
    }

    /// <summary>
    /// An unlock of a hero who is not on display changes nothing here; that hero is read afresh
    /// when selected.
    /// </summary>
    private void ShowUnlocked(CharacterUpgradeResponse response)
    {
        if (response.CharacterId is { } hero && hero.ToString() == _viewModel.CharacterId.Value)
            SetCharacter(hero);
    }

    private void ChangeClothes(CharacterSkinSelectedSignal signal)
    {
        if (characterProvider.Find(signal.SkinId) is not { } hero || hero.Id.ToString() != _viewModel.CharacterId.Value)
            return;
        Show(hero);
        // The view model takes the new skin in any case, but the figure greets only in an open
        // window.
        if (_isEnabled)
            unitStand.Greet();
    }

    private void SetCharacter(CharacterId id)
    {
        // The old countdown must end first, or it would go on writing its time and could offer a
        // cake for the hero shown before.
        _countdown?.Stop();
        var hero = characterProvider.Get(id);
        Show(hero);
        // A hero without a card gets the preview only; the button and the parts keep their former
        // values.
        if (_characters.Characters.FirstOrDefault(card => card.CharacterId.Value == id.ToString()) is not { } card)
            return;
        if (card.ButtonType.Value == CharacterSelectButtonType.AvailableForDiscoveryForPercents)
            ShowParts(card);
        if (card.ButtonType.Value == CharacterSelectButtonType.AvailableForDiscoveryInBattlePass)
            _viewModel.BattlePassButtonText.Value = PageOf(id);
        // Set last, when the numbers that belong to this kind of button are in place.
        _viewModel.ButtonType.Value = card.ButtonType.Value;
    }

    private void Show(Character hero)
    {
        _viewModel.ShowCharacter(hero);
        if (!_isEnabled)
            return;
        var (preset, skin, skinId) = heroModels.Of(hero);
        unitStand.SetCharacter(preset, skin, skinId);
        unitStand.SetProgressionPreset(!hero.IsObtained);
        // A hero who is not won yet demonstrates their skills.
        if (!hero.IsObtained)
            unitStand.Play(films.Of(hero.Id));
    }

    /// The page of the logbook with this hero. If there are several, the last one counts, because its reward is open to all players.
    private int PageOf(CharacterId hero) =>
        Pages
            .SelectMany(battlePassSequenceService.GetRewards)
            .LastOrDefault(reward => reward.RewardContent.Content is CharacterContent content && content.CharacterId == hero)
            ?.Level
        ?? 0;

    /// <summary>
    /// With 30 of 40 parts and a cake worth 20, the page shows 30 parts, a boost of only 10, and a
    /// figure at 75 percent.
    /// </summary>
    private void ShowParts(CharacterSelectButtonViewModel card)
    {
        var hero = CurrentCharacter;
        var required = trust.RequiredFor(hero);
        var parts = Math.Min(trust.Of(hero), required); // a hero who cannot join yet may have more
        card.ShardsProgress.CurrentValue.Value = parts;
        _viewModel.PartsRequired.Value = required;
        _viewModel.Parts.Value = parts;
        _viewModel.BoostParts.Value = Math.Min(trust.OfCake(hero), required - parts);
        unitStand.SetBlackoutPercent(parts * 100f / required);
        CountDownToCake(hero);
    }

    private void CountDownToCake(CharacterId hero)
    {
        var left = trust.TimeToNextCake(hero);
        if (left <= TimeSpan.Zero)
        {
            OfferCake();
            return;
        }
        _viewModel.HeroOpenSpeedUpButtonType.Value = HeroOpenSpeedUpButtonType.Timer;
        // The local variable ties ShowTime to this timer, even after the field holds the timer of
        // another hero.
        var timer = _countdown = new($"NextCake_{hero}", delayInSeconds: 0, autoRegisterNextTrigger: false, autoStartTimer: false);
        timer.TimerUpdateAction += _ => ShowTime();
        timer.TimerTriggerAction += OfferCake;
        timer.Start(left);
        // Shows the time at once instead of waiting for the first update of the timer.
        ShowTime();

        void ShowTime() => _viewModel.AdTimer.Value = timer.GetFormatedTime(timer.Seconds >= 3600 ? "{0}:{1:00}:{2:00}" : "{1}:{2:00}");
    }

    private void OfferCake() => _viewModel.HeroOpenSpeedUpButtonType.Value = HeroOpenSpeedUpButtonType.Ad;

    private void Boost()
    {
        if (!trust.CanHaveCake(CurrentCharacter) || trust.TimeToNextCake(CurrentCharacter) > TimeSpan.Zero)
            return;
        // While an ad is processed, its setup stays as it is, and only the click is passed on.
        if (!_viewModel.BoostButton.IsProcessing.Value)
        {
            // Captured now, so that the cake goes to this hero even if another one is selected
            // when the ad ends.
            var hero = CurrentCharacter;
            rewardedAdProcessingUiWrapper.Dispose(true);
            rewardedAdProcessingUiWrapper.Initialize(
                _viewModel.BoostButton,
                new() { Placement = RewardedPlacementName.HeroOpenSpeedUpHeroScreen, OnSuccess = _ => GiveCake(hero) }
            );
        }
        _viewModel.BoostButton.Click.Execute();
    }

    private void GiveCake(CharacterId hero)
    {
        // Read before the cake is given, because SetCharacter overwrites it with the new amount.
        var partsBefore = _viewModel.Parts.Value;
        trust.GiveCake(hero);
        // The trust is already given; only the animation is left out when another hero is on
        // display.
        if (hero != CurrentCharacter)
            return;
        SetCharacter(hero);
        // The figure is revealed slowly, so that the player sees how trust grows.
        var now = unitStand.Percent.CurrentValue * 100;
        // SetCharacter has already put the stand at its new state, which serves as the goal. If 10
        // of 40 parts become 20, the figure goes back to 25 percent and then moves to 50.
        unitStand.SetBlackoutPercent(partsBefore * 100f / _viewModel.PartsRequired.Value);
        unitStand.SetNextPercent(now);
        _viewModel.PlayPercentChangeAnimation.Execute(partsBefore);
    }
}
