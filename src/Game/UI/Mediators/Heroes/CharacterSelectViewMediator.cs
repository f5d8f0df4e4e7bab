using R3;

namespace Korrin.UI.ViewMediators;

/// Lists the heroes whom the player has, then those who can still be won.
public sealed class CharacterSelectViewMediator(
    IWindowModelsFactory windowModelsFactory, IViewCharacterSelectionProvider selectionProvider, ICharacterProvider characterProvider,
    IVisualNotificationsService notificationsService, IAssetDatabase assetDatabase, ICharacterUnlockProvider characterUnlockProvider,
    ISignalObservable signalObservable, IHeroesSquadService squad) : IViewMediator, INeedInitialize, IDisposable
{
    private static readonly string[] Kinds = ["_skills", "_gadgets", "_skins"];

    private readonly List<IDisposable> _badges = [];
    private CharacterSelectViewModel _viewModel = null!;

    public void Initialize() => _viewModel = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true).CharacterSelectViewModel;
    public void Dispose() => _badges.DisposeAll();

    public void Enable()
    {
        signalObservable.Subscribe<CharacterObtainedSignal>(Welcome);
        selectionProvider.CharacterSelected += Mark;
        Refresh();
    }

    public void Disable()
    {
        signalObservable.Unsubscribe<CharacterObtainedSignal>(Welcome);
        selectionProvider.CharacterSelected -= Mark;
    }

    private void Welcome(CharacterObtainedSignal signal)
    {
        Refresh();
        selectionProvider.ForceSelectCharacter(signal.CharacterId);
    }

    private void Mark(CharacterId chosen)
    {
        foreach (var card in _viewModel.Characters) card.IsSelected.Value = card.CharacterId.Value == chosen.ToString();
    }

    private void Refresh()
    {
        _badges.DisposeAll();
        while (_viewModel.Characters.Count > 0) _viewModel.Characters.RemoveAt(0);
        var owned = characterProvider.GetObtained();
        foreach (var hero in owned.Where(hero => !squad.HasTemporaryCharacter || HealthOf(hero.Id) is not null)) Add(hero, HealthOf(hero.Id) is 0 ? CharacterSelectButtonType.Dead : CharacterSelectButtonType.Obtain);
        if (!squad.HasTemporaryCharacter)
        {
            var forParts = characterUnlockProvider.GetCharactersForUnlock();
            foreach (var hero in characterProvider.GetAll().Where(hero => !owned.Any(known => known.Id == hero.Id)))
                Add(hero, forParts.Contains(hero.Id) ? CharacterSelectButtonType.AvailableForDiscoveryForPercents : CharacterSelectButtonType.AvailableForSpecialQuest);
        }
        if (selectionProvider.SelectedCharacterId is { } chosen) Mark(chosen);
    }

    private float? HealthOf(CharacterId hero) => squad.Members.FirstOrDefault(member => member.CharacterId == hero)?.HealthNormalized.Value;

    private void Add(Character hero, CharacterSelectButtonType type)
    {
        var card = new CharacterSelectButtonViewModel();
        card.CharacterId.Value = hero.Id.ToString()!;
        card.Icon.Value = assetDatabase.GetSprite(hero.CharactersListIconId);
        card.Health.Value = HealthOf(hero.Id) ?? 1;
        card.ButtonType.Value = type;
        card.Select.AddListener(id => selectionProvider.SelectCharacter(new(id)));
        foreach (var kind in Kinds)
            _badges.Add(notificationsService.GetAmount(hero.Id + kind).Subscribe(_ => card.HasUpgrades.Value = Kinds.Any(each => notificationsService.GetAmount(hero.Id + each).CurrentValue > 0)));
        _viewModel.Characters.Add(card);
    }
}
