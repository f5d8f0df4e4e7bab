namespace Korrin.Units.CoreUnit;

/// Passes when the player has the skill, whoever the unit is.
public sealed class CharacterSkillObtained : IUnitCondition
{
    private ICharacterSkillService _characterSkillService = null!;
    private IGadgetSkillService _gadgetSkillService = null!;

    public SkillId Skill { get; init; } = new();

    public void Construct(ICharacterSkillService characterSkillService, IGadgetSkillService gadgetSkillService)
    {
        _characterSkillService = characterSkillService;
        _gadgetSkillService = gadgetSkillService;
    }

    public bool IsPassed(IUnit unit) => _characterSkillService.IsObtained(Skill) || _gadgetSkillService.IsObtained(Skill);
}
