namespace Korrin.Units.CoreUnit.Skills;

/// What a skill aims at.
public interface ISkillTarget
{
    Transform? Target { get; }
    bool HasTarget { get; }
}
