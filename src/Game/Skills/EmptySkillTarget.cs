namespace Korrin.Units.CoreUnit.Skills;

/// A skill that aims at nothing.
public sealed class EmptySkillTarget : ISkillTarget
{
    public Transform? Target => null;
    public bool HasTarget => false;
}
