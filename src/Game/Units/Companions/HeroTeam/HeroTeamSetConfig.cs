using Korrin.Missions;

namespace Korrin.Units;

public interface IHeroTeamConfiguration
{
    SpawnVariantType SpawnVariantType { get; }
    CompanionModel? GetCompanionModel(CharacterId characterId);
    /// Whom this kind of companion plays; none: nobody of the squad.
    CharacterId? GetCharacterId(UnitPreset unitPreset);
}

/// Each hero as somebody who fights beside another.
public sealed class HeroTeamSetConfig : Asset, IHeroTeamConfiguration
{
    public IReadOnlyList<HeroCompanionConfig> Heroes { get; init; } = [];
    /// How they come.
    public SpawnVariantType SpawnVariantType { get; init; }

    public CompanionModel? GetCompanionModel(CharacterId characterId) => Heroes.FirstOrDefault(hero => hero.CharacterId == characterId)?.CompanionModel;
    public CharacterId? GetCharacterId(UnitPreset unitPreset) => Heroes.FirstOrDefault(hero => hero.CompanionModel.Preset == unitPreset)?.CharacterId;
}
