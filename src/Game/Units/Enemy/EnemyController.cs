namespace Korrin.Units;

/// The mind of an enemy.
public sealed class EnemyController : UnitComponent
{
    public bool EnableAI { get; set; }
}
