namespace Korrin.Session;

/// Raised when an object has lit up.
public sealed record EnableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Raised when an object is no longer lit.
public sealed record DisableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Raised when part of a group has turned against the player.
public sealed record ActivateEnemyGroupIndicatorsSignal(EnemyGroupId GroupId);

/// Removes the marks from all groups that have turned against the player.
public sealed record DeactivateEnemyIndicatorsSignal;

/// Raised when the hero uses the sense.
public sealed record HeroSenseActivatedSignal;

/// Raised when everything that was found is lit.
public sealed record ScannerEffectEndedSignal;

/// Raised when the sense has found nothing at all, so that an encounter can be started.
public sealed record ForceSpawnEncounterSignal;
