namespace Korrin.Session;

/// The hero in play has lost or gained skills.
public sealed record PlayerSkillsUpdatedSignal;
