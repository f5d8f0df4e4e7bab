namespace Korrin.Units.CoreUnit.Skills;

/// A skill that works by itself.
public abstract class PassiveSkillModel : SkillModel;
