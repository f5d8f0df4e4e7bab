/*
 * Looks up the squad's heroes as companions in the configured list, from the character to its
 * companion settings or from the unit preset back to the character. The first matching entry
 * counts, and the other members pass settings of the same configuration through.
 */
using Korrin.Missions;

namespace Korrin.Units;

public interface IHeroTeamConfiguration
{
    bool IsSpawnedNearEnemy { get; }
    SpawnVariantType SpawnVariantType { get; }
    UnitPreset? GetHeroPreset(CharacterId characterId);

    /// The hero that this unit preset represents; null for units outside the squad.
    CharacterId? GetCharacterId(UnitPreset unitPreset);
    /// <summary>
    /// Null for a hero without an entry. `HeroesTeamManager` leaves such a hero out of the team, so
    /// a new hero needs an entry to join fights.
    /// </summary>
    CompanionModel? GetCompanionModel(CharacterId characterId);
}

public sealed class HeroTeamConfiguration(HeroTeamSetConfig config) : IHeroTeamConfiguration
{
    public bool IsSpawnedNearEnemy => config.IsSpawnedNearEnemy;
    public SpawnVariantType SpawnVariantType => config.SpawnVariantType;

    public UnitPreset? GetHeroPreset(CharacterId characterId)
    {
        AssertUtils.NotEmpty(characterId, nameof(characterId));
        return GetCompanionModel(characterId)?.Preset;
    }

    public CharacterId? GetCharacterId(UnitPreset unitPreset)
    {
        AssertUtils.NotNull(unitPreset, nameof(unitPreset));
        return config.Heroes.FirstOrDefault(hero => hero.CompanionModel.Preset == unitPreset)?.CharacterId;
    }

    public CompanionModel? GetCompanionModel(CharacterId characterId)
    {
        AssertUtils.NotNull(characterId, nameof(characterId));
        return config.Heroes.FirstOrDefault(hero => hero.CharacterId == characterId)?.CompanionModel;
    }
}
