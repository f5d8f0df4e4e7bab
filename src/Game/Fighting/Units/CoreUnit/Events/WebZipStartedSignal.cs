/*
 * Declared per unit. The target may have no transform, but always has a position.
 */
namespace Korrin.Units.CoreUnit;

public sealed record WebZipStartedSignal(IActiveSkill Skill, Transform? TargetTransform, Vector3 TargetPosition);
