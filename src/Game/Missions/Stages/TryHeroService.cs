namespace Korrin.Session;

public interface ITryHeroService
{
    /// Offers the hero to the player. Hide of the returned model is executed when the offer is over. With `staysUntilTakenBack` the hero
    /// stays until TakeBack is called, whatever the player does meanwhile.
    TryHeroScreenViewModel ShowTryHeroScreen(CharacterId characterId, bool staysUntilTakenBack = false);
    void TakeBack();
}

/// Lends the player a hero until the next activity is completed or a mission restarts.
public sealed class TryHeroService(
    IContentService contentService,
    IHeroesSquadService squad,
    ICharacterService characterService,
    IWindowProvider windowProvider,
    IUINavigator navigator,
    ISignalObservable signalObservable,
    ITryHeroConfiguration configuration,
    ICharacterSkillService characterSkillService,
    ICompanionsManager companions,
    IPlayerProvider playerProvider,
    IHeroTeamConfiguration heroTeam
) : ITryHeroService, INeedInitialize, IDisposable
{
    private TryHeroScreenViewModel _tryHeroScreenViewModel = null!;

    /// The player's own hero, who fights as a companion beside the lent one.
    private IUnit? _companion;
    private bool _isHeroObtained;
    private bool _staysUntilTakenBack;

    public void Initialize()
    {
        signalObservable.Subscribe<IActivityCompletedSignal>(CompleteActivity);
        signalObservable.Subscribe<MissionRestartSignal>(TakeBack);
        _tryHeroScreenViewModel = windowProvider.GetScreen<TryHeroScreenViewModel>();
        _tryHeroScreenViewModel.CollectTemporaryHero.AddListener(TryTemporaryHero);
        _tryHeroScreenViewModel.Hide.Execute(null);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<IActivityCompletedSignal>(CompleteActivity);
        signalObservable.Unsubscribe<MissionRestartSignal>(TakeBack);
        _tryHeroScreenViewModel?.CollectTemporaryHero.RemoveListener(TryTemporaryHero);
    }

    public TryHeroScreenViewModel ShowTryHeroScreen(CharacterId characterId, bool staysUntilTakenBack)
    {
        _staysUntilTakenBack = staysUntilTakenBack;
        _tryHeroScreenViewModel.CharacterId = characterId.ToString()!;
        navigator.Show(_tryHeroScreenViewModel);
        return _tryHeroScreenViewModel;
    }

    public void TakeBack()
    {
        if (_isHeroObtained)
        {
            _isHeroObtained = false;
            characterSkillService.RemoveAllTemporary();
            characterService.RemoveAllTemporary();
            squad.RemoveAllTemporary();
        }
        if (_companion is { } companion)
            companions.Destroy(companion);
        _companion = null;
    }

    private void TryTemporaryHero()
    {
        var hero = new CharacterId(_tryHeroScreenViewModel.CharacterId);
        var lent = configuration.GetCharacter(hero);
        ChangePlacesWithCompanion(hero);
        _isHeroObtained = true;
        contentService.TryApplyContent(lent.TemporaryCharacterContent);
        contentService.ApplyContent(lent.TemporarySkillsContent);
        squad.TrySelectMember(hero);
    }

    private void ChangePlacesWithCompanion(CharacterId hero)
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { } player })
            return;
        if (companions.Companions.FirstOrDefault(unit => heroTeam.GetCharacterId(unit.Stats.Preset) == hero) is not { } twin)
            return;
        var there = twin.Body.Transform.Place;
        var here = player.Body.Transform.Place;
        player.Body.Transform.Place = there;
        companions.Destroy(twin);
        if (heroTeam.GetCompanionModel(new(player.Stats.Preset.Id)) is { } model)
            _companion = companions.Spawn(model with { SpawnPosition = here.Position, SpawnRotation = here.Rotation });
    }

    private void CompleteActivity()
    {
        if (!_staysUntilTakenBack)
            TakeBack();
    }
}
