using R3;

namespace Korrin.Common.Metagame.Entities;

/// One hero of the squad. Health and energy are not saved.
public interface IHeroSquadMember
{
    bool IsSelected { get; }

    /// Whether one of the hero's ultimates is learnt or lent.
    bool HasUltimate { get; }
    CharacterId CharacterId { get; }

    /// The hero's health from 0 to 1.
    ReactiveProperty<float> HealthNormalized { get; }
    ReactiveProperty<int> SkillEnergy { get; }
}

public sealed class HeroSquadMember(
    HeroSquadMemberState state,
    ReactiveProperty<int> skillEnergy,
    CharacterSet characterSet,
    SkillSet skillSet,
    ICharacterSkillConfiguration characterSkillConfiguration
) : IHeroSquadMember, IHasState<HeroSquadMemberState>
{
    public HeroSquadMemberState State => state;
    public CharacterId CharacterId => state.CharacterId;
    public bool IsSelected => characterSet.SelectedCharacter?.Id == CharacterId;
    public bool HasUltimate => characterSkillConfiguration.GetAllUltimates(CharacterId).Any(skillSet.HasSkill);
    public ReactiveProperty<float> HealthNormalized { get; } = new(1);
    public ReactiveProperty<int> SkillEnergy => skillEnergy;
}
