namespace Korrin.Units.CoreUnit;

/// Passes if the player has learnt the skill. The unit does not matter.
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
