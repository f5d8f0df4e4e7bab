/*
 * Keeps a model for each known pet in the saved state, which also holds the id of the active
 * companion. Initialize has to run once to fill the list; from then on Tick looks for finished
 * growth about once a second. Public changes alter the model or the state first and end in Commit,
 * which saves and tells listeners. Feeding, speeding up and ticking share StartUpgradeIfPending to
 * begin the next stage.
 */
using Korrin.Common.Metagame.State.Pets;

namespace Korrin.World;

/// The player's pets. All changes go through here and are saved.
public interface IPetCollectionService
{
    event Action? Changed;
    /// <summary>
    /// Raised after the new pet has been saved and Changed has been raised.
    /// </summary>
    event Action<PetModel>? Captured;
    IReadOnlyList<PetModel> Pets { get; }
    PetModel? ActiveCompanion { get; }
    PetModel Capture(PetId petId);
    PetModel? Find(string? instanceId);

    /// Feeds a pet; false if it is growing.
    bool TryCare(string instanceId);
    void RegisterDuelResult(string instanceId, bool won);

    /// Takes a pet along; with null all pets stay at home.
    bool TrySetActiveCompanion(string? instanceId);
    void SpeedUpUpgrade(string instanceId);
    void ClearAll();
}

public sealed class PetCollectionService(
    IGameStateStorage gameStateStorage,
    PetSetConfiguration configuration,
    IDateTimeProvider dateTimeProvider
) : IPetCollectionService, INeedInitialize, ITick
{
    private const float UpgradeCheckIntervalSeconds = 1;

    private readonly List<PetModel> _pets = [];
    private float _upgradeCheckTimer;

    public event Action? Changed;
    public event Action<PetModel>? Captured;

    public IReadOnlyList<PetModel> Pets => _pets;
    /// <summary>
    /// Null also when the saved id belongs to a pet that was not loaded.
    /// </summary>
    public PetModel? ActiveCompanion => Find(State.ActiveCompanionInstanceId);

    /// <summary>
    /// Asked from the storage at each use, so no outdated state object is held here.
    /// </summary>
    private PetsCollectionState State => gameStateStorage.Get().Pets;

    public void Initialize()
    {
        foreach (var data in State.Creatures)
        {
            // A pet of a species that this version doesn't know stays in the saved game, but is not loaded.
            if (configuration.Has(data.PetId))
                Add(data);
            else
                Log.Error($"Pet with id({data.PetId}) not setup in {nameof(PetSetConfiguration)} config.");
        }
        var now = dateTimeProvider.UtcNow;
        foreach (var pet in _pets)
            pet.TryCompleteUpgrade(now);
    }

    public void Tick()
    {
        _upgradeCheckTimer += Clock.RealDelta;
        if (_upgradeCheckTimer < UpgradeCheckIntervalSeconds)
            return;
        _upgradeCheckTimer = 0;
        var now = dateTimeProvider.UtcNow;
        var hasGrown = false;
        foreach (var pet in _pets)
        {
            if (!pet.TryCompleteUpgrade(now))
                continue;
            StartUpgradeIfPending(pet);
            hasGrown = true;
        }
        // Commit waits for the end of the loop: a listener that captured a pet meanwhile would
        // change _pets during the enumeration, which makes it throw. It also saves just once for
        // several grown pets.
        if (hasGrown)
            Commit();
    }

    public PetModel Capture(PetId petId)
    {
        var data = new PetInstanceData
        {
            InstanceId = Guid.NewGuid().ToString("N"),
            PetId = petId,
            CapturedAtUtcTicks = dateTimeProvider.UtcNow.Ticks,
        };
        var pet = Add(data); // an unknown species throws before anything is saved
        State.Creatures.Add(data);
        // If the pet can't be a companion yet, the current one stays. If it can, this call already
        // saves and raises Changed, and the Commit below does so again.
        TrySetActiveCompanion(pet.InstanceId);
        Commit();
        Captured?.Invoke(pet);
        Analytics.CapturePet(petId);
        return pet;
    }

    public PetModel? Find(string? instanceId) => string.IsNullOrEmpty(instanceId) ? null : _pets.Find(pet => pet.InstanceId == instanceId);

    public bool TryCare(string instanceId)
    {
        // An unknown id gives false as well.
        if (Find(instanceId) is not { IsUpgrading: false } pet)
            return false;
        pet.RegisterCare(dateTimeProvider.UtcNow);
        StartUpgradeIfPending(pet);
        Commit();
        Analytics.CarePet(pet.PetId, pet.CareCount, pet.Level);
        return true;
    }

    public void RegisterDuelResult(string instanceId, bool won)
    {
        if (Find(instanceId) is not { } pet)
            return;
        pet.RegisterDuelResult(won);
        Commit();
    }

    public bool TrySetActiveCompanion(string? instanceId)
    {
        if (string.IsNullOrEmpty(instanceId))
        {
            State.ActiveCompanionInstanceId = null;
            Commit();
            return true;
        }
        // A refused pet leaves the previous companion in place.
        if (Find(instanceId) is not { CanBeCompanion: true } pet)
            return false;
        State.ActiveCompanionInstanceId = instanceId;
        Commit();
        Analytics.EquipPet(pet.PetId);
        return true;
    }

    public void SpeedUpUpgrade(string instanceId)
    {
        if (Find(instanceId) is not { IsUpgrading: true } pet)
            return;
        pet.SpeedUpUpgrade();
        // The shortened time may still not be over; then the pet goes on growing, and only the new
        // time is saved.
        if (pet.TryCompleteUpgrade(dateTimeProvider.UtcNow))
            StartUpgradeIfPending(pet);
        Commit();
    }

    public void ClearAll()
    {
        // This also deletes the saved pets of unknown species, which _pets doesn't contain.
        State.Creatures.Clear();
        State.ActiveCompanionInstanceId = null;
        _pets.Clear();
        Commit();
    }

    private PetModel Add(PetInstanceData data)
    {
        // The model gets a function instead of a value, so it sees a change of companion without
        // being told.
        var pet = new PetModel(data, configuration.GetConfig(data.PetId), () => State.ActiveCompanionInstanceId == data.InstanceId);
        _pets.Add(pet);
        return pet;
    }

    /// Skips all stages that take no time. A growing pet stays at home.
    private void StartUpgradeIfPending(PetModel pet)
    {
        var now = dateTimeProvider.UtcNow;
        // A stage without duration is started and leaves the pet not upgrading, so the loop goes
        // on until a stage takes time or none can be started.
        while (!pet.IsUpgrading && pet.TryStartUpgrade(now)) { }
        // Nothing is saved here; each caller commits afterwards.
        if (pet is { IsUpgrading: true, IsActiveCompanion: true })
            State.ActiveCompanionInstanceId = null;
    }

    private void Commit()
    {
        // Saving comes first, so a listener that throws can't prevent it.
        gameStateStorage.Save();
        Changed?.Invoke();
    }
}
