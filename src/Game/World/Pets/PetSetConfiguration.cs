/*
 * Holds the settings for pets: a dictionary of species by id, and the shared badge, mount and pen
 * settings. Has and GetConfig look a species up in the same way, but for an unknown id one returns
 * false and the other throws.
 */
namespace Korrin.World;

/// All species, and the settings that all pets share.
public sealed class PetSetConfiguration : Asset
{
    public IReadOnlyDictionary<string, PetConfig> ConfigSet { get; init; } = new Dictionary<string, PetConfig>();
    public PetInfoBadgeVisualConfig InfoBadgeVisualConfig { get; init; } = new();
    public SceneObject? InfoBadgePrefab { get; init; }
    public MountInteractionsConfig AdultPetInteractions { get; init; } = new();
    public PenInteractionsConfig PenInteractions { get; init; } = new();

    public IEnumerable<string> PetIdSet => ConfigSet.Keys;

    /// <summary>
    /// An id without text is replaced before the lookup, because a dictionary throws on a null key.
    /// </summary>
    public bool Has(PetId petId) => ConfigSet.ContainsKey((string?)petId ?? "");

    public PetConfig GetConfig(PetId petId) =>
        ConfigSet.TryGetValue((string?)petId ?? "", out var config)
            ? config
            : throw new KeyNotFoundException($"Pet with id({petId}) not setup in {nameof(PetSetConfiguration)} config.");
}

public sealed record MountInteractionsConfig
{
    public Vector3 TargetOffset { get; init; }
    /// <summary>
    /// Null means no buttons at all, and nothing is logged.
    /// </summary>
    public IInteractableConditionConfig? InteractCondition { get; init; }

    /// Interactions for every pet. An action for riding uses this pet, whatever mount it names.
    public IReadOnlyList<IInteractableActionConfig> PetActions { get; init; } = [];
}

public sealed record PenInteractionsConfig
{
    public PenInteractionConfig Invite { get; init; } = new();
    public PenInteractionConfig SpeedUpUpgrade { get; init; } = new();
}

public sealed record PenInteractionConfig
{
    public Vector3 TargetOffset { get; init; }
    /// <summary>
    /// If null, the pen leaves this button out and logs a warning.
    /// </summary>
    public IInteractableConditionConfig? InteractCondition { get; init; }
}
