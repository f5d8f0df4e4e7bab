namespace Korrin.Units.CoreUnit;

public readonly record struct WebZipStartedSignal(IActiveSkill Skill, Transform? TargetTransform, Vector3 TargetPosition);
