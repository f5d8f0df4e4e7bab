namespace Korrin.Session;

public sealed record EnableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

public sealed record DisableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Raised when part of a group has turned against the player.
public sealed record ActivateEnemyGroupIndicatorsSignal(EnemyGroupId GroupId);

public sealed record DeactivateEnemyIndicatorsSignal;

/// Raised when the hero uses the sense.
public sealed record HeroSenseActivatedSignal;

/// Raised when everything that was found is lit.
public sealed record ScannerEffectEndedSignal;

/// Raised when the sense has found nothing at all, so that an encounter can be started.
public sealed record ForceSpawnEncounterSignal;
