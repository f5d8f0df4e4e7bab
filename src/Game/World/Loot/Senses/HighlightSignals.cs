namespace Korrin.Session;

public sealed record EnableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

public sealed record DisableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Tells that some of a group have turned against the player.
public sealed record ActivateEnemyGroupIndicatorsSignal(EnemyGroupId GroupId);

public sealed record DeactivateEnemyIndicatorsSignal;

/// Tells that the hero looks around.
public sealed record HeroSenseActivatedSignal;

/// Tells that everything a look around has found is lit.
public sealed record ScannerEffectEndedSignal;

/// Tells that a look around has found nothing at all, so that something may come.
public sealed record ForceSpawnEncounterSignal;
