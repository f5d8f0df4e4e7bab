namespace Korrin.Session;

public interface ITryHeroService
{
    /// Offers the hero to the player. Hide of the returned model is executed when the offer is over. A hero for a mission stays until that
    /// mission takes him back, whatever the player does meanwhile.
    TryHeroScreenViewModel ShowTryHeroScreen(CharacterId characterId, object? mission = null);
    void TakeBack(object mission);
}

/// Lends the player a hero until the next activity is completed or a mission restarts.
public sealed class TryHeroService(
    LentHeroes lentHeroes,
    IWindowProvider windowProvider,
    IUINavigator navigator,
    ISignalObservable signalObservable,
    ITryHeroConfiguration configuration,
    ICompanionsManager companions,
    IPlayerProvider playerProvider,
    IHeroTeamConfiguration heroTeam
) : ITryHeroService, INeedInitialize, IDisposable
{
    /// For whom heroes are lent, each with the player's own hero if that one fights beside the lent one as a companion.
    private readonly Dictionary<object, IUnit?> _trials = new(ReferenceEqualityComparer.Instance);
    private TryHeroScreenViewModel _tryHeroScreenViewModel = null!;
    private object? _mission;

    public void Initialize()
    {
        signalObservable.Subscribe<IActivityCompletedSignal>(CompleteActivity);
        signalObservable.Subscribe<MissionRestartSignal>(TakeAllBack);
        _tryHeroScreenViewModel = windowProvider.GetScreen<TryHeroScreenViewModel>();
        _tryHeroScreenViewModel.CollectTemporaryHero.AddListener(TryTemporaryHero);
        _tryHeroScreenViewModel.Hide.Execute(null);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<IActivityCompletedSignal>(CompleteActivity);
        signalObservable.Unsubscribe<MissionRestartSignal>(TakeAllBack);
        _tryHeroScreenViewModel?.CollectTemporaryHero.RemoveListener(TryTemporaryHero);
    }

    public TryHeroScreenViewModel ShowTryHeroScreen(CharacterId characterId, object? mission)
    {
        _mission = mission;
        _tryHeroScreenViewModel.CharacterId = characterId.ToString()!;
        navigator.Show(_tryHeroScreenViewModel);
        return _tryHeroScreenViewModel;
    }

    public void TakeBack(object mission)
    {
        if (!_trials.Remove(mission, out var companion))
            return;
        lentHeroes.TakeBack(mission);
        if (companion is not null)
            companions.Destroy(companion);
    }

    private void TryTemporaryHero()
    {
        var hero = new CharacterId(_tryHeroScreenViewModel.CharacterId);
        var lent = configuration.GetCharacter(hero);
        var borrower = _mission ?? this;
        TakeBack(borrower);
        _trials[borrower] = ChangePlacesWithCompanion(hero);
        lentHeroes.Lend(borrower, lent.TemporaryCharacterContent, lent.TemporarySkillsContent, isGuest: true);
    }

    /// Returns the player's own hero, who stays as a companion if the lent one was a companion before.
    private IUnit? ChangePlacesWithCompanion(CharacterId hero)
    {
        if (playerProvider is not { IsUnitExist: true, Unit: { } player })
            return null;
        if (companions.Companions.FirstOrDefault(unit => heroTeam.GetCharacterId(unit.Stats.Preset) == hero) is not { } twin)
            return null;
        var there = twin.Body.Transform.Place;
        var here = player.Body.Transform.Place;
        player.Body.Transform.Place = there;
        companions.Destroy(twin);
        return heroTeam.GetCompanionModel(new(player.Stats.Preset.Id)) is { } model
            ? companions.Spawn(model with { SpawnPosition = here.Position, SpawnRotation = here.Rotation })
            : null;
    }

    private void CompleteActivity() => TakeBack(this);

    private void TakeAllBack()
    {
        foreach (var borrower in _trials.Keys.ToArray())
            TakeBack(borrower);
    }
}
