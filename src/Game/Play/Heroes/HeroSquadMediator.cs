using R3;

namespace Korrin.Session;

/// Copies health and energy of the player's unit to its hero in the squad, and updates the squad when heroes are added or removed.
public sealed class HeroSquadMediator(
    IHeroesSquadService squad,
    IUnitFactory unitFactory,
    IPlayerProvider playerProvider,
    ISignalObservable signalObservable
) : INeedInitialize, IDisposable
{
    private IDisposable? _healthListener;
    private IUnit? _currentUnit;

    public void Initialize()
    {
        unitFactory.OnSpawnPlayer += TrySetCurrentPlayer;
        TrySetCurrentPlayer(unitFactory.Player);
        playerProvider.Subscribe<UnitDeathSignal>(PlayerDead);
        signalObservable.Subscribe<CharacterObtainedSignal>(Join);
        signalObservable.Subscribe<CharacterUnobtainedSignal>(Leave);
        signalObservable.Subscribe<TemporaryCharacterObtainedSignal>(Lend);
    }

    public void Dispose()
    {
        unitFactory.OnSpawnPlayer -= TrySetCurrentPlayer;
        playerProvider.Unsubscribe<UnitDeathSignal>(PlayerDead);
        signalObservable.Unsubscribe<CharacterObtainedSignal>(Join);
        signalObservable.Unsubscribe<CharacterUnobtainedSignal>(Leave);
        signalObservable.Unsubscribe<TemporaryCharacterObtainedSignal>(Lend);
        Forget();
    }

    private void TrySetCurrentPlayer(IUnit? unit)
    {
        if (unit is null)
            return;
        Forget();
        _currentUnit = unit;
        // A hero who leaves play is no longer the selected member, and its unit loses health bonuses from learnt skills on the way out:
        // such changes must not be copied.
        var hero = squad.SelectedMember.CharacterId;
        _healthListener = unit.State.Health.Subscribe(_ =>
        {
            if (squad.SelectedMember.CharacterId == hero)
                squad.SetSelectedMemberHealth(unit.State.HealthNormalized);
        });
        unit.State.OnReceiveSkillEnergy += squad.ReceiveSkillEnergy;
        unit.State.OnSpendSkillEnergy += squad.SpendSkillEnergy;
    }

    private void Forget()
    {
        _healthListener?.Dispose();
        if (_currentUnit is not { State: var state })
            return;
        state.OnReceiveSkillEnergy -= squad.ReceiveSkillEnergy;
        state.OnSpendSkillEnergy -= squad.SpendSkillEnergy;
    }

    private void PlayerDead()
    {
        if (_currentUnit is { } unit)
            squad.SetSelectedMemberHealth(unit.State.HealthNormalized);
    }

    private void Join(CharacterObtainedSignal signal)
    {
        if (signal.CharacterLevel > 0)
            squad.TryAddMember(signal.CharacterId);
    }

    private void Leave(CharacterUnobtainedSignal signal) => squad.TryRemoveMember(signal.CharacterId);

    private void Lend(TemporaryCharacterObtainedSignal signal) => squad.TryAddTemporaryMember(signal.CharacterId);
}
