namespace Korrin.Common.Metagame.Entities;

/// The hero in play is healed by a share of the full health.
public sealed record HealCurrentCharacterSignal(float AdditionalNormalizedHeal);
