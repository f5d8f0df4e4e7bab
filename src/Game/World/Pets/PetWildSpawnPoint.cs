/*
 * Puts a baby pet into the world, offers it as a target and takes it away once it is tamed or, if
 * so configured, once the player owns its species. The spawn point needs Construct before it
 * starts; it then builds the visual through PetVisuals and stays in the position storage until it
 * hides or goes. TamePetAction throws food at the visual and then calls Tame, which captures the
 * pet in the collection and hides both objects.
 */
namespace Korrin.World;

/// The place of a wild pet, small and shy, until the player tames it.
public sealed class PetWildSpawnPoint : SceneComponent
{
    private IAssetDatabase _assetDatabase = null!;
    private PetSetConfiguration _configuration = null!;
    private IPetCollectionService _collection = null!;
    private IPetPositionProviderStorage _positions = null!;
    private IGameObjectFactory _objects = null!;
    private SceneObject? _spawnedVisual;
    /// <summary>
    /// Set by each Hide, so it is also true when an owned pet blocked this one; Tame then captures
    /// nothing.
    /// </summary>
    private bool _tamed;
    private bool _isRegistered;

    public required PetId PetId { get; init; }

    /// The pet disappears when the player has one of the same species.
    public bool BlockSpawnIfSpeciesOwned { get; init; } = true;
    public AnimatorTriggerInfo? SpawnTrigger { get; init; }

    /// <summary>
    /// Falls back to the spawn point's own transform before the visual exists and after it is
    /// destroyed, so callers get a place either way.
    /// </summary>
    public Transform PullTarget => _spawnedVisual is { IsAlive: true } visual ? visual.Transform : Transform;

    public void Construct(
        IAssetDatabase assetDatabase,
        PetSetConfiguration configuration,
        IPetCollectionService collection,
        IPetPositionProviderStorage positions,
        IGameObjectFactory objects
    )
    {
        _assetDatabase = assetDatabase;
        _configuration = configuration;
        _collection = collection;
        _positions = positions;
        _objects = objects;
    }

    /// Gives the pet to the player. Nothing happens if it is tame or gone already.
    public void Tame()
    {
        if (_tamed)
            return;
        _collection.Capture(PetId);
        Hide();
    }

    protected override void OnStarted()
    {
        if (BlockSpawnIfSpeciesOwned && _collection.Pets.Any(IsLikeIt))
        {
            Hide();
            return;
        }
        SpawnVisual();
        _positions.RegisterWildPet(PetId, this);
        _isRegistered = true;
        if (BlockSpawnIfSpeciesOwned)
            _collection.Captured += HideIfLikeIt;
    }

    protected override void OnGone()
    {
        // Without Construct there is no collection to leave. Removing a handler that was never
        // added does nothing, so the block flag needs no check.
        if (_collection is not null)
            _collection.Captured -= HideIfLikeIt;
        Unregister();
    }

    private bool IsLikeIt(PetModel pet) => pet.PetId == PetId;

    private void HideIfLikeIt(PetModel pet)
    {
        if (IsLikeIt(pet))
            Hide();
    }

    private void SpawnVisual()
    {
        var config = _configuration.GetConfig(PetId);
        _spawnedVisual = PetVisuals.Show(_assetDatabase, config.GetAssetIdForStage(PetGrowthStage.Baby), Transform, $"Wild Pet [{PetId}]");
        if (SpawnTrigger is { } trigger)
            _spawnedVisual.Find<Animator>(In.Children)?.Fire(trigger.ParameterName, trigger.ParameterValue);
        // The target sits on the visual, below the spawn point, so a skill that gets this target
        // finds PetWildSpawnPoint by searching its parents.
        _spawnedVisual.Add(new InteractiveTarget { IsMovable = false });
        _objects.AddBadge(_configuration, _spawnedVisual.Transform)?.SetupWild(config.DisplayName, _configuration.InfoBadgeVisualConfig);
    }

    /// <summary>
    /// Running it twice changes nothing more, because Unregister clears its flag.
    /// </summary>
    private void Hide()
    {
        _tamed = true;
        Unregister();
        _spawnedVisual?.IsActive = false;
        SceneObject.IsActive = false;
    }

    private void Unregister()
    {
        if (_isRegistered)
            _positions.UnregisterWildPet(PetId, this);
        _isRegistered = false;
    }
}

/// Marks a tame pet that can be cared for.
public sealed class PetCareTarget : SceneComponent
{
    public string InstanceId { get; set; } = "";

    public void Initialize(string instanceId) => InstanceId = instanceId;
}

/// Gives the player the wild pet when it takes the food.
public sealed record TamePetActionConfig(PetId PetId, SceneObject Bite) : IInteractableActionConfig;

public sealed class TamePetAction(TamePetActionConfig config, IPetCollectionService collection) : LastingInteractableAction
{
    /// <summary>
    /// The throw is awaited, so the pet is tamed only after it; without a right hand there is no
    /// throw. If the pet was hidden meanwhile, Tame returns without a capture.
    /// </summary>
    public override async Task InvokeAsync(IInteractable interactable, IUnit? influencer, CancellationToken cancellationToken)
    {
        var wild = interactable.Target.Find<PetWildSpawnPoint>();
        if (influencer?.Animator.Bones.GetBone(HumanBone.RightHand) is { } hand)
            await PetMeal.Throw(config.Bite.Copy(), hand.Position, wild?.PullTarget ?? interactable.Target, cancellationToken);
        // A spawn point captures its own PetId; the id in the config counts only when the target
        // has no spawn point.
        if (wild is not null)
            wild.Tame();
        else
            collection.Capture(config.PetId);
    }
}

internal static class PetVisuals
{
    public static PetInfoBadge? AddBadge(this IGameObjectFactory objects, PetSetConfiguration configuration, Transform pet) =>
        configuration.InfoBadgePrefab is { } template ? objects.Instantiate(template, pet).Get<PetInfoBadge>() : null;

    /// Shows the model of the pet's stage, or a capsule for a pet that has none yet.
    public static SceneObject Show(IAssetDatabase assetDatabase, GameObjectAssetId? look, Transform? parent, string name)
    {
        // A null or empty look gives a bare object under the parent, which gets the capsule below.
        var visual = string.IsNullOrEmpty(look) ? new(name, parent) : assetDatabase.GetGameObject(look).Copy(parent);
        visual.Name = name;
        if (string.IsNullOrEmpty(look))
            visual.Add(new MeshRenderer { Mesh = Mesh.Capsule(), Materials = [Assets.Load<Material>("Effects/Materials/Signs/Cream")] });
        return visual;
    }
}
