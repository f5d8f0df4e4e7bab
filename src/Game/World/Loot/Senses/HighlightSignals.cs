namespace Korrin.Session;

public readonly record struct EnableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

public readonly record struct DisableHeroSenseObjectHighlightSignal(BaseHeroSenseObject HeroSenseObject);

/// Some of a group have turned against the player.
public readonly record struct ActivateEnemyGroupIndicatorsSignal(EnemyGroupId GroupId);

public readonly record struct DeactivateEnemyIndicatorsSignal;

/// The hero looks around.
public readonly record struct HeroSenseActivatedSignal;

/// Everything that a look around has found is lit.
public readonly record struct ScannerEffectEndedSignal;

/// A look around has found nothing at all.
public readonly record struct ForceSpawnEncounterSignal;
