/*
 * Keeps the objects in the pen in step with the player's collection of pets. OnStarted subscribes
 * to its changes, and every change runs Refresh, which works in three steps: remove pets that are
 * gone, rebuild those whose stage or status has changed in the same slot, and give new ones a free
 * slot. Spawn and Despawn are a pair: the position that one registers and the effect it takes from
 * the pool are given back by the other. The dictionary of spawned pets remembers how each was last
 * shown, and Refresh compares the collection with it.
 */
namespace Korrin.World;

/// The home of the player's pets, with one place for each. A pet that is growing or away is replaced by another object.
public sealed class PetPenController : SceneComponent
{
    private static readonly Vector3 EffectOffset = Vector3.Up * 0.5f;

    private readonly Dictionary<string, SpawnedPetData> _spawnedPets = [];
    private IPetCollectionService _collection = null!;
    private IAssetDatabase _assetDatabase = null!;
    private PetSetConfiguration _configuration = null!;
    private EffectsPoolsManger _effects = null!;
    private IPetPositionProviderStorage _positions = null!;
    private IGameObjectFactory _objects = null!;
    private PetInteractionsFactory _interactions = null!;
    private ICameraManager _cameras = null!;
    private IPlayerProvider _playerProvider = null!;

    public IReadOnlyList<Transform> PetSlots { get; init; } = [];

    public void Construct(
        IPetCollectionService collection,
        IInteractableActionFactory actionFactory,
        IInteractableConditionFactory conditionFactory,
        IAssetDatabase assetDatabase,
        PetSetConfiguration configuration,
        EffectsPoolsManger effects,
        IPetPositionProviderStorage positions,
        IGameObjectFactory objects,
        ICameraManager cameras,
        IPlayerProvider playerProvider
    )
    {
        _collection = collection;
        _assetDatabase = assetDatabase;
        _configuration = configuration;
        _effects = effects;
        _positions = positions;
        _objects = objects;
        _cameras = cameras;
        _playerProvider = playerProvider;
        _interactions = new(actionFactory, conditionFactory);
    }

    protected override void OnStarted()
    {
        _collection.Changed += Refresh;
        Refresh();
    }

    protected override void OnGone()
    {
        // Null if Construct never ran. Then no pet was spawned either, and the loop below has
        // nothing to do.
        if (_collection is not null)
            _collection.Changed -= Refresh;
        foreach (var pet in _spawnedPets.Values)
            _positions.UnregisterPenPet(pet.PetId, pet.Body.Transform);
    }

    private void Refresh()
    {
        // Copied to a list first, as the loop removes entries from the dictionary being searched.
        foreach (var gone in _spawnedPets.Values.Where(pet => _collection.Find(pet.InstanceId) is null).ToList())
        {
            Despawn(gone);
            _spawnedPets.Remove(gone.InstanceId);
        }
        foreach (var pet in _collection.Pets)
        {
            // Pets not yet shown are left to the last loop, and unchanged ones keep their object.
            if (!_spawnedPets.TryGetValue(pet.InstanceId, out var shown) || shown.Stage == pet.GrowthStage && shown.Status == pet.Status)
                continue;
            Despawn(shown);
            _spawnedPets[pet.InstanceId] = Spawn(pet, shown.SlotIndex);
            // The old record still holds the former stage. A change of status alone, such as
            // leaving as a companion, swaps the object without the growth effect and the camera
            // turn.
            if (shown.Stage == pet.GrowthStage)
                continue;
            if (pet.GrowthEffectId is { } effect)
                _effects.ShowAt(effect, PetSlots[shown.SlotIndex].Position);
            if (_playerProvider.Unit is { IsExist: true } player)
                PetView.Show(PetSlots[shown.SlotIndex].Position, player.Body.Position, _cameras.PlayerCamera);
        }
        var used = _spawnedPets.Values.Select(pet => pet.SlotIndex).ToHashSet();
        foreach (var pet in _collection.Pets)
        {
            if (_spawnedPets.ContainsKey(pet.InstanceId))
                continue;
            // The lowest free index, or -1 if there is none: with 0 and 2 taken it is 1. Growing
            // and away pets hold on to their slots, so those count as taken too.
            var free = Enumerable.Range(0, PetSlots.Count).FirstOrDefault(slot => !used.Contains(slot), -1);
            // Pets beyond the number of slots stay unseen until a later refresh finds room. Those
            // already shown were handled above, so leaving here skips nothing else.
            if (free < 0)
                return;
            used.Add(free);
            _spawnedPets[pet.InstanceId] = Spawn(pet, free);
        }
    }

    private SpawnedPetData Spawn(PetModel pet, int slot)
    {
        var place = PetSlots[slot];
        // Read once, so that the body, the buttons and the stored record agree.
        var status = pet.Status;
        var id = pet.InstanceId;
        var body =
            status == PetStatus.Idle
                ? PetVisuals.Show(_assetDatabase, pet.StageAssetId, place, $"Pet [{pet.PetId}]")
                : new SceneObject($"Pet {status} [{pet.PetId}]", place);
        EffectId? effectId = null;
        switch (status)
        {
            case PetStatus.Idle:
                // The invitation depends on the species' minimum stage for companions; the care
                // target below is added at every stage.
                if (pet.CanBeCompanion)
                    _interactions.AddCallbackInteraction(
                        body.Transform,
                        _configuration.PenInteractions.Invite,
                        () => _collection.TrySetActiveCompanion(id)
                    );
                body.Add(new PetCareTarget()).Initialize(id);
                body.Add(new InteractiveTarget { IsMovable = false });
                break;
            case PetStatus.Upgrading:
                _interactions.AddCallbackInteraction(
                    body.Transform,
                    _configuration.PenInteractions.SpeedUpUpgrade,
                    () => _collection.SpeedUpUpgrade(id)
                );
                effectId = pet.UpgradeEffectId;
                break;
            case PetStatus.Away:
                effectId = pet.CompanionAwayEffectId;
                break;
        }
        _objects.AddBadge(_configuration, body.Transform)?.Setup(pet, _collection, _configuration.InfoBadgeVisualConfig, autoHide: false);
        _positions.RegisterPenPet(pet.PetId, body.Transform);
        var effect = effectId is null ? null : _effects.RetrieveElement<EffectPoolableElement>(effectId);
        effect?.Transform.AttachTo(body.Transform, new(EffectOffset, Quaternion.Identity));
        return new(id, pet.PetId, body, slot, pet.GrowthStage, status, effect);
    }

    private void Despawn(SpawnedPetData pet)
    {
        _positions.UnregisterPenPet(pet.PetId, pet.Body.Transform);
        if (pet.StateEffect is { IsAlive: true } effect)
        {
            // Detached first; as a child of the body it would be destroyed with it and not get
            // back to its pool.
            effect.Transform.AttachTo(null);
            effect.StopLoop(); // returns to its pool after fading
        }
        pet.Body.Destroy();
    }

    /// <summary>
    /// A snapshot from the time of spawning. PetModel reads live data, so the model alone could not
    /// tell Refresh what has changed since.
    /// </summary>
    private sealed record SpawnedPetData(
        string InstanceId,
        PetId PetId,
        SceneObject Body,
        int SlotIndex,
        PetGrowthStage Stage,
        PetStatus Status,
        EffectPoolableElement? StateEffect
    );
}
