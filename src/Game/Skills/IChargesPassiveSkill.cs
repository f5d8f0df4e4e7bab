namespace Korrin.Units.CoreUnit.Skills;

/// A passive skill that can run out.
public interface IChargesPassiveSkill;
