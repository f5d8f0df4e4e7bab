namespace Korrin.Common.Metagame.Services;

/// The skills that heroes have learnt.
public interface ICharacterSkillService
{
    bool IsObtained(SkillId skill);
}
