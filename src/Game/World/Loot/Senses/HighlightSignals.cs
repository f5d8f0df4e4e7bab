namespace Korrin.Session;

public sealed record EnableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

public sealed record DisableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Some of a group have turned against the player.
public sealed record ActivateEnemyGroupIndicatorsSignal(EnemyGroupId GroupId);

public sealed record DeactivateEnemyIndicatorsSignal;

/// The hero looks around.
public sealed record HeroSenseActivatedSignal;

/// Everything that a look around has found is lit.
public sealed record ScannerEffectEndedSignal;

/// A look around has found nothing at all.
public sealed record ForceSpawnEncounterSignal;
