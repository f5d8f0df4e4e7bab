/*
 * Drains the selected hero's flight energy in the air, forbids flight when it is used up and later
 * gives it back. Two coroutines share _player and _energy: CheckEnergy works every frame and ends
 * when the energy is empty, while CheckRefresh looks once per TimerDelay for a restore time that
 * has passed. It then calls RestoreEnergy, which allows flight and starts CheckEnergy again. A
 * spawned player or a newly selected character decides which _energy is used, and leaving the
 * scene clears both fields.
 */
namespace Korrin.Session;

public sealed class CharacterFlyEnergyController(
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    ISignalObservable signalObservable,
    IGameStateStorage gameStateStorage,
    IWindowModelsFactory windowModelsFactory,
    ICharacterFlyEnergyConfiguration configuration,
    IPlayerProvider playerProvider,
    IHeroesSquadService squad
) : ICharacterFlyEnergyController, INeedInitialize, IDisposable
{
    /// Seconds between two checks whether the energy is restored.
    private const float TimerDelay = 60;

    private readonly CoroutineContainer _energyChecker = new();
    private readonly CoroutineContainer _refreshChecker = new();
    private InputPopupViewModel? _inputPopupViewModel;
    private IUnit? _player;
    /// <summary>
    /// The entry in the saved state of the selected hero, changed in place, so a later Save
    /// includes it. Null while no hero is in play, which also ends CheckEnergy.
    /// </summary>
    private CharacterFlyEnergyState? _energy;

    public event Action? OnEnergyChanged;

    public IReadOnlyList<string> VerticalSkillFamilies { get; } = ["WebSwing", "Jump"];
    public float CurrentCharacterFlyEnergy => _energy?.Energy ?? 0;
    public float NormalizedEnergy => CurrentCharacterFlyEnergy / configuration.MaxEnergy;
    /// <summary>
    /// Zero for a hero who has no restore time yet. With a RestoreTime of 12:30 it is 20 minutes at
    /// 12:10, and negative once 12:30 has passed.
    /// </summary>
    public TimeSpan CurrentCharacterRemainingTime => _energy is { RestoreTime: var time } && time != default ? time - Now : TimeSpan.Zero;

    /// <summary>
    /// RestoreTime is both written and compared in this local time, so the two must not be mixed
    /// with UTC.
    /// </summary>
    private static DateTime Now => Clock.UtcNow.ToLocalTime();
    private CharacterSetState Heroes => gameStateStorage.Get().CharacterSet;

    public void Initialize()
    {
        // With the feature off nothing is subscribed, _energy stays null and the energy reads as
        // 0.
        if (!gameFeaturesConfiguration.IsCharacterFlyEnergyEnabled)
            return;
        _inputPopupViewModel = windowModelsFactory.Build<InputPopupViewModel>(asSingle: true);
        signalObservable.Subscribe<LeaveSceneSignal>(OnSceneLoadStarted);
        playerProvider.OnSpawnPlayer += SetPlayer;
        squad.CharacterSelected += OnCharacterSelected;
        // The player may have spawned before this subscription, and that event will not come
        // again.
        if (playerProvider.Unit is { } player)
            SetPlayer(player);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<LeaveSceneSignal>(OnSceneLoadStarted);
        playerProvider.OnSpawnPlayer -= SetPlayer;
        squad.CharacterSelected -= OnCharacterSelected;
        OnSceneLoadStarted();
    }

    public void RestoreEnergy()
    {
        if (_energy is { } energy)
            energy.Energy = configuration.MaxEnergy;
        Recover();
    }

    public void ResetEnergyByCheat()
    {
        SetAll(configuration.MaxEnergy);
        Recover();
    }

    public void EmptyEnergyByCheat()
    {
        // Held in the name of this controller, so that Recover can release it with the same key.
        _player?.State.Attributes.Hold(this, UnitAttributesUtility.FlightDisabled);
        SetAll(0);
        gameStateStorage.Save();
        OnEnergyChanged?.Invoke();
    }

    private void Recover()
    {
        _player?.State.Attributes.Release(this);
        _inputPopupViewModel?.RestoreEnergySkillButton.Execute();
        gameStateStorage.Save();
        OnEnergyChanged?.Invoke();
        // CheckEnergy has ended if the energy ran out, so it must be started again, after the
        // energy was filled; otherwise it would find 0 in the air and forbid flight once more.
        _energyChecker.Start(CheckEnergy());
    }

    private void SetAll(float amount)
    {
        foreach (var hero in Heroes.Characters.Concat(Heroes.TemporaryCharacters))
            hero.FlyEnergy.Energy = amount;
    }

    private void SetPlayer(IUnit unit)
    {
        _player = unit;
        OnCharacterSelected((CharacterId)unit.Stats.Preset.Id!);
        _refreshChecker.Start(CheckRefresh());
    }

    private void OnCharacterSelected(CharacterId characterId)
    {
        // First throws if neither list has the hero, so a character must be in the saved state
        // before it is selected or spawned.
        _energy = Heroes.Characters.Concat(Heroes.TemporaryCharacters).First(hero => hero.Id == characterId).FlyEnergy;
        _energyChecker.Start(CheckEnergy());
        gameStateStorage.Save();
    }

    private void OnSceneLoadStarted()
    {
        _energyChecker.Stop();
        _refreshChecker.Stop();
        _player = null;
        _energy = null;
    }

    /// Decreases the energy in the air until it is empty.
    private Routine CheckEnergy()
    {
        // The field is read anew each frame, so the loop follows a change of hero and stops when
        // the scene is left.
        while (_energy is { } energy)
        {
            _inputPopupViewModel?.SetCurrentEnergyOnSkillButton.Execute(NormalizedEnergy);
            if (_player is { IsExist: true } player && player.HasAttribute(UnitAttributesUtility.InAir))
            {
                if (energy.Energy <= 0)
                {
                    player.State.Attributes.Hold(this, UnitAttributesUtility.FlightDisabled);
                    gameStateStorage.Save();
                    Analytics.EnergyEnded();
                    yield break;
                }
                // Pushed ahead in every frame of flight, so the waiting time counts from the last
                // one. With 30 minutes configured, a flight ending at 12:00 is restored from 12:30
                // on.
                energy.RestoreTime = Now.AddMinutes(configuration.RefreshTimeInMinutes);
                // Scaled by the frame time, so the drain does not depend on the frame rate. The
                // last step may go slightly below zero, which is why the check above uses <=.
                energy.Energy -= configuration.TickStepEnergy * Clock.Delta;
                OnEnergyChanged?.Invoke();
            }
            // With a maximum of 200 and 25 percent, the button is active from 200 / 100 * 25 = 50
            // downwards.
            _inputPopupViewModel?.SetActiveEnergyRestoreAdsButton.Execute(
                energy.Energy <= configuration.MaxEnergy / 100 * configuration.PercentWhenShowNotification
            );
            yield return Wait.Frame;
        }
    }

    /// Restores the energy when its time has come. For a hero who never flew, that is at once.
    private Routine CheckRefresh()
    {
        while (true)
        {
            if (_energy is { } energy && energy.Energy < configuration.MaxEnergy && energy.RestoreTime <= Now)
            {
                RestoreEnergy();
                Analytics.EnergyRefilled("Timer");
            }
            // Also stores what was spent in flight, since CheckEnergy saves only when the energy
            // is used up.
            gameStateStorage.Save();
            yield return Wait.Seconds(TimerDelay);
        }
    }
}
