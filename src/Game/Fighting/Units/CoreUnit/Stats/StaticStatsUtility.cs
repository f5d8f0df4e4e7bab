namespace Korrin.Units.CoreUnit;

/// Names of the numbers that stay as they are.
public static class StaticStatsUtility
{
    public const string HIT_Z_RANGE = "hitZRange";
    public const string ATTACK_Z_RANGE = "attackZRange";
    public const string DEFENCE_DAMAGE_SCALE = "defDamageDecrease";
    public const string KNOCK_DOWN_UP_FORCE = "knockdownUpForce";
    public const string KNOCK_DOWN_FORWARD_FORCE = "knockdownForwardForce";
    public const string DEFENCE_DURATION = "hitDefenceDuration";
    public const string DEATH_DELAY = "deathDelay";

    /// In this order a unit lists them.
    public static readonly IReadOnlyList<string> Names =
    [
        HIT_Z_RANGE,
        ATTACK_Z_RANGE,
        DEFENCE_DAMAGE_SCALE,
        KNOCK_DOWN_UP_FORCE,
        KNOCK_DOWN_FORWARD_FORCE,
        DEFENCE_DURATION,
        DEATH_DELAY,
    ];

    /// All of them: anybody can be knocked down, and strikes whoever stands less than two metres to the side; the rest is 0.
    public static StatsCollection GetUnitStats() =>
        new(
            Names.Select(name => new Stat(
                name,
                name switch
                {
                    KNOCK_DOWN_UP_FORCE => 6,
                    KNOCK_DOWN_FORWARD_FORCE => 5,
                    ATTACK_Z_RANGE => 2,
                    _ => 0,
                }
            ))
        );
}
