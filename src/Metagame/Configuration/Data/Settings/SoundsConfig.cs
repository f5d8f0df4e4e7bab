namespace Korrin.Common.Metagame.Configuration.Data;

/// Least seconds between two sounds of a unit.
public sealed class SoundsConfig
{
    public float MinTimeToPlayNextStepSound { get; set; }
    public float MinTimeToPlayNextPlayerTakeDamageSound { get; set; }
    public float MinTimeToPlayNextEnemyTakeDamageSound { get; set; }
}
