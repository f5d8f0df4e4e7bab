/*
 * Turns a species and a growth stage into a unit in the world. TryGetPreset picks the preset, and
 * both CanSpawn and Spawn rely on it. Spawn then creates the unit as neutral with the stats of its
 * stage, and afterwards gives it the team, the pet attributes, the skills of the stage and, for
 * adults, the mount buttons.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// Creates fighters from pets.
public interface IPetUnitFactory
{
    bool CanSpawn(PetId petId, PetGrowthStage stage);

    /// The fighter; null if its species has no unit.
    IUnit? Spawn(PetId petId, PetGrowthStage stage, Vector3 position, Quaternion rotation, UnitTeam team);
}

public sealed class PetUnitFactory(
    IUnitFactory unitFactory,
    PetSetConfiguration configuration,
    IInteractableActionFactory actionFactory,
    IInteractableConditionFactory conditionFactory
) : IPetUnitFactory
{
    private readonly PetInteractionsFactory _interactions = new(actionFactory, conditionFactory);
    /// <summary>
    /// Presets with a stage's own skin, by species and stage, so that each is made once and shared
    /// by later spawns.
    /// </summary>
    private readonly Dictionary<(string, PetGrowthStage), UnitPreset> _presets = [];

    /// <summary>
    /// An empty id gives false before GetConfig is reached, which throws for an id that is not
    /// configured.
    /// </summary>
    public bool CanSpawn(PetId petId, PetGrowthStage stage) => !string.IsNullOrEmpty(petId) && TryGetPreset(petId, stage, out _);

    public IUnit? Spawn(PetId petId, PetGrowthStage stage, Vector3 position, Quaternion rotation, UnitTeam team)
    {
        if (!TryGetPreset(petId, stage, out var preset))
        {
            Log.Warning($"[Pets] No base preset for pet '{petId}' (stage {stage}).");
            return null;
        }
        var config = configuration.GetConfig(petId);
        // A stage without combat stats passes null instead of a provider.
        var unit = unitFactory.SpawnNeutral(
            preset,
            position,
            rotation,
            config.GetCombatStatsForStage(stage) is { } stats ? new PetUnitLevelStatsProvider(stats) : null
        );
        unit.SetTeam(team);
        unit.State.Attributes.TryApply(UnitAttributesUtility.Pet);
        foreach (var skill in config.GetSkillsForStage(stage))
            unit.CombatManager.ActiveSkills!.Add(skill);
        if (stage == PetGrowthStage.Adult)
            _interactions.AddMountInteraction(unit.Body.Transform, config, configuration.AdultPetInteractions);
        return unit;
    }

    /// The preset of a stage. Each stage with its own look gets a copy of the species' preset.
    private bool TryGetPreset(PetId petId, PetGrowthStage stage, [NotNullWhen(true)] out UnitPreset? preset)
    {
        var config = configuration.GetConfig(petId);
        preset = config.BasePreset;
        if (preset is null)
            return false;
        // No definition, no skin, or the skin that the preset already wears: the base preset then
        // serves as it is, without a copy.
        if (config.GetDuelStageDefinition(stage)?.Skin is not { } skin || skin == preset.Skin)
            return true;
        if (!_presets.TryGetValue((petId!, stage), out var own))
            _presets[(petId!, stage)] = own = preset.Wearing(skin);
        preset = own;
        return true;
    }
}
