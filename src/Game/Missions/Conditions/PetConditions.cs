/*
 * Conditions on the player's pets, built on two base classes. AbstractPetCondition listens to the
 * collection's Changed event and offers HasPet, so its subclasses have only to supply IsPassed,
 * which reads the live collection. NearPetCondition instead sets a PlayerDetector around a pet's
 * position and calls Tell when the player enters or leaves the radius; its subclasses choose the
 * position provider and say whether the pet is there. Both bases subscribe in their constructors,
 * so a condition has to be disposed to stop listening.
 */
namespace Korrin.Missions;

public sealed record HasPetOfTypeConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"player has{(Invert ? "n't" : "")} pet ({PetId})?";
}

public sealed class HasPetOfType(HasPetOfTypeConfig config, IPetCollectionService pets) : AbstractPetCondition(pets)
{
    /// <summary>
    /// The kind alone matters here: the level, the stage or a running upgrade of the pet makes no
    /// difference.
    /// </summary>
    public override bool IsPassed => HasPet(config.PetId, _ => true) != config.Invert;
}

/// Whether a pet accompanies the player.
public sealed record HasActiveCompanionConfig : IConditionConfig
{
    /// The kind of pet; null for any.
    public PetId? PetId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"player has{(Invert ? "n't" : "")} active pet companion{(PetId is { } pet ? $" ({pet})" : "")}?";
}

public sealed class HasActiveCompanion(HasActiveCompanionConfig config, IPetCollectionService pets) : AbstractPetCondition(pets)
{
    /// <summary>
    /// Invert applies to the whole test, so an inverted condition passes with no companion and, if
    /// PetId is set, also with a companion of another kind.
    /// </summary>
    public override bool IsPassed =>
        (PetService.ActiveCompanion is { } pet && (config.PetId is null || pet.PetId == config.PetId)) != config.Invert;
}

public sealed record IsPetLevelReachedConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public int MinLevel { get; init; } = 1;
    public string Name => $"pet ({PetId}) reached level {MinLevel}?";
}

public sealed class IsPetLevelReached(IsPetLevelReachedConfig config, IPetCollectionService pets) : AbstractPetCondition(pets)
{
    /// <summary>
    /// One pet that meets both demands is enough: with two of the kind at levels 2 and 5, a
    /// MinLevel of 4 passes. Without a pet of the kind it is false.
    /// </summary>
    public override bool IsPassed => HasPet(config.PetId, pet => pet.Level >= config.MinLevel);
}

public sealed record IsPetStageReachedConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public PetGrowthStage MinStage { get; init; } = PetGrowthStage.Young;
    public string Name => $"pet ({PetId}) reached stage {MinStage}?";
}

public sealed class IsPetStageReached(IsPetStageReachedConfig config, IPetCollectionService pets) : AbstractPetCondition(pets)
{
    /// <summary>
    /// A later stage passes as well, so this relies on the order of the PetGrowthStage values.
    /// </summary>
    public override bool IsPassed => HasPet(config.PetId, pet => pet.GrowthStage >= config.MinStage);
}

/// Whether a pet is growing and cannot be used meanwhile.
public sealed record IsPetUpgradingConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public bool Invert { get; init; }
    public string Name => $"pet ({PetId}) is{(Invert ? "n't" : "")} upgrading?";
}

public sealed class IsPetUpgrading(IsPetUpgradingConfig config, IPetCollectionService pets) : AbstractPetCondition(pets)
{
    /// <summary>
    /// A player without a pet of this kind has none upgrading, so the inverted condition passes for
    /// them, too.
    /// </summary>
    public override bool IsPassed => HasPet(config.PetId, pet => pet.IsUpgrading) != config.Invert;
}

/// Whether any of the player's pets can be fed. Pets that are growing cannot.
public sealed record HasHungryPetConfig : IConditionConfig
{
    public string Name => "player has a pet that eats?";
}

public sealed class HasHungryPet : AbstractPetCondition
{
    public HasHungryPet(HasHungryPetConfig _, IPetCollectionService pets)
        : base(pets) { }

    /// <summary>
    /// False for an empty collection, and also while all of the pets are upgrading.
    /// </summary>
    public override bool IsPassed => PetService.Pets.Any(pet => !pet.IsUpgrading);
}

/// A condition that is checked again whenever a pet has changed.
public abstract class AbstractPetCondition : AbstractCondition
{
    protected AbstractPetCondition(IPetCollectionService petService)
    {
        PetService = petService;
        petService.Changed += Tell;
    }

    protected IPetCollectionService PetService { get; }

    /// <summary>
    /// Subclasses that override this have to call it, or the service's event keeps calling Tell on
    /// a condition that is finished.
    /// </summary>
    public override void Dispose() => PetService.Changed -= Tell;

    /// <summary>
    /// Both tests have to hold for the same pet. The collection is searched at each call, so
    /// nothing cached can go stale.
    /// </summary>
    protected bool HasPet(PetId petId, Func<PetModel, bool> isMeant) => PetService.Pets.Any(pet => pet.PetId == petId && isMeant(pet));
}

/// Whether the player is beside one of their own pets in its pen.
public sealed record IsPlayerReachPenPetConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public float Radius { get; init; } = 5;
    public string Name => $"player reached pen pet ({PetId})?";
}

public sealed class IsPlayerReachPenPet(
    IsPlayerReachPenPetConfig config,
    IPetPositionProviderStorage storage,
    IPlayerProvider playerProvider
) : NearPetCondition(new PetPointOfInterestPositionProvider(config.PetId, storage), config.Radius, playerProvider)
{
    protected override bool IsPetThere => storage.TryGetPenPet(config.PetId, out _);
}

public sealed record IsPlayerReachWildPetConfig : IConditionConfig
{
    public required PetId PetId { get; init; }
    public float Radius { get; init; } = 5;
    public string Name => $"player reached wild pet ({PetId})?";
}

public sealed class IsPlayerReachWildPet(
    IsPlayerReachWildPetConfig config,
    IPetPositionProviderStorage storage,
    IPlayerProvider playerProvider
) : NearPetCondition(new WildPetPointOfInterestPositionProvider(config.PetId, storage, playerProvider), config.Radius, playerProvider)
{
    /// <summary>
    /// Asks only whether a wild pet of the kind is found. The pet itself is discarded, and the
    /// search starts from the origin, not from the player.
    /// </summary>
    protected override bool IsPetThere => storage.TryGetClosestWildPet(config.PetId, Vector3.Zero, out _);
}

public abstract class NearPetCondition : AbstractCondition
{
    private readonly PlayerDetector _playerDetector;

    protected NearPetCondition(IPointOfInterestPositionProvider pet, float radius, IPlayerProvider playerProvider)
    {
        _playerDetector = new(pet, radius, playerProvider);
        _playerDetector.OnPlayerEnter += Hear;
        _playerDetector.OnPlayerExit += Hear;
        // Activated after the handlers are attached, so that an entry reported during activation
        // is not missed.
        _playerDetector.Activate();
    }

    /// <summary>
    /// Detection alone is not enough: if the detector still reports the player but the storage no
    /// longer finds the pet, the result is false.
    /// </summary>
    public override bool IsPassed => IsPetThere && _playerDetector.IsDetected;

    protected abstract bool IsPetThere { get; }

    /// <summary>
    /// The handlers go first, so an exit reported while the detector is being deactivated no longer
    /// reaches Tell.
    /// </summary>
    public override void Dispose()
    {
        _playerDetector.OnPlayerEnter -= Hear;
        _playerDetector.OnPlayerExit -= Hear;
        _playerDetector.Deactivate();
    }

    private void Hear(IUnit _) => Tell();
}
