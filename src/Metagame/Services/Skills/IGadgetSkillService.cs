namespace Korrin.Common.Metagame.Services;

/// The skills that gadgets have got.
public interface IGadgetSkillService
{
    bool IsObtained(SkillId skill);
}
