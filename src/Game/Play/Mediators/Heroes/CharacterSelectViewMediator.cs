using R3;

namespace Korrin.UI.ViewMediators;

/// Lists the heroes whom the player has, then those who can still be won.
public sealed class CharacterSelectViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewCharacterSelectionProvider selectionProvider,
    ICharacterProvider characterProvider,
    IVisualNotificationsService notificationsService,
    HeroFaces faces,
    ICharacterUnlockProvider characterUnlockProvider,
    ISignalObservable signalObservable,
    IHeroesSquadService squad,
    IBattlePassProvider battlePassProvider,
    IBattlePassSequenceService battlePassSequenceService,
    IHeroBoxService heroBoxService,
    IInventoryService inventoryService,
    HeroInks inks,
    HealthBarSettings healthBars
) : IHeroesScreenPart, INeedInitialize, IDisposable
{
    private static readonly string[] Kinds = ["_skills", "_gadgets", "_skins"];
    private static readonly BattlePassSequenceId[] BattlePassSequences = [BattlePassSequenceId.Free, BattlePassSequenceId.Premium];

    private readonly List<IDisposable> _badges = [];
    private CharacterSelectViewModel _viewModel = null!;

    public void Initialize() => _viewModel = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true).CharacterSelectViewModel;

    public void Dispose() => _badges.DisposeAll();

    public void Enable()
    {
        signalObservable.Subscribe<CharacterObtainedSignal>(Welcome);
        faces.Changed += ShowFaces;
        selectionProvider.CharacterSelected += Mark;
        Refresh();
    }

    public void Disable()
    {
        signalObservable.Unsubscribe<CharacterObtainedSignal>(Welcome);
        faces.Changed -= ShowFaces;
        selectionProvider.CharacterSelected -= Mark;
    }

    private void Welcome(CharacterObtainedSignal signal)
    {
        Refresh();
        selectionProvider.ForceSelectCharacter(signal.CharacterId);
    }

    private void ShowFaces()
    {
        foreach (var card in _viewModel.Characters)
            card.Icon.Value = faces.Of(characterProvider.Get(new(card.CharacterId.Value)));
    }

    private void Mark(CharacterId chosen)
    {
        foreach (var card in _viewModel.Characters)
            card.IsSelected.Value = card.CharacterId.Value == chosen.ToString();
    }

    private void Refresh()
    {
        _badges.DisposeAll();
        while (_viewModel.Characters.Count > 0)
            _viewModel.Characters.RemoveAt(0);
        var owned = characterProvider.GetObtained();
        foreach (var hero in owned.Where(hero => !squad.HasTemporaryCharacter || HealthOf(hero.Id) is not null))
            Add(hero, HealthOf(hero.Id) is 0 ? CharacterSelectButtonType.Dead : CharacterSelectButtonType.Obtain);
        if (!squad.HasTemporaryCharacter)
            AddMissing(owned);
        if (selectionProvider.SelectedCharacterId is { } chosen)
            Mark(chosen);
    }

    private void AddMissing(IReadOnlyList<Character> owned)
    {
        var forParts = characterUnlockProvider.GetCharactersForUnlock();
        var inLogbook = BattlePassSequences
            .SelectMany(battlePassSequenceService.GetRewards)
            .Select(reward => reward.RewardContent.Content)
            .OfType<CharacterContent>()
            .Select(hero => hero.CharacterId)
            .ToHashSet();
        var isLogbookOpen = battlePassProvider.Get().LevelInfo.Level > 0;
        foreach (var hero in characterProvider.GetAll().Where(hero => !owned.Any(known => known.Id == hero.Id)))
        {
            if (forParts.Contains(hero.Id))
                ShowTrust(Add(hero, CharacterSelectButtonType.AvailableForDiscoveryForPercents));
            else if (!inLogbook.Contains(hero.Id))
                Add(
                    hero,
                    heroBoxService.IsCharacterAvailableInHeroBox(hero.Id)
                        ? CharacterSelectButtonType.AvailableForDiscoveryInWorld
                        : CharacterSelectButtonType.AvailableForSpecialQuest
                );
            else if (isLogbookOpen)
                Add(hero, CharacterSelectButtonType.AvailableForDiscoveryInBattlePass);
        }
    }

    private void ShowTrust(CharacterSelectButtonViewModel card)
    {
        var hero = new CharacterId(card.CharacterId.Value);
        card.ShardsProgress.TargetValue.Value = characterUnlockProvider.Get(hero).CharacterPartsRequired;
        card.ShardsProgress.CurrentValue.Value = inventoryService.GetCharacterParts(hero).Amount;
    }

    private float? HealthOf(CharacterId hero) => squad.Members.FirstOrDefault(member => member.CharacterId == hero)?.HealthNormalized.Value;

    private CharacterSelectButtonViewModel Add(Character hero, CharacterSelectButtonType type)
    {
        var card = new CharacterSelectButtonViewModel();
        card.CharacterId.Value = hero.Id.ToString()!;
        card.Icon.Value = faces.Of(hero);
        card.HealthBarConfiguration.Value = healthBars.Character;
        card.Health.Value = HealthOf(hero.Id) ?? 1;
        card.ButtonType.Value = type;
        card.Ink.Value = type is CharacterSelectButtonType.Obtain or CharacterSelectButtonType.Dead
            ? inks.Of(hero.Id)
            : inks.Of(hero.Id).Toward(Theme.Panel, 0.68f);
        card.Select.AddListener(id => selectionProvider.SelectCharacter(new(id)));
        foreach (var kind in Kinds)
            _badges.Add(
                notificationsService
                    .GetAmount(hero.Id + kind)
                    .Subscribe(_ =>
                        card.HasUpgrades.Value = Kinds.Any(each => notificationsService.GetAmount(hero.Id + each).CurrentValue > 0)
                    )
            );
        _viewModel.Characters.Add(card);
        return card;
    }
}
