namespace Korrin.Units.CoreUnit;

/// The names of stats that skills can change during the game.
public static class StatsUtility
{
    public const string GROUND_HIT_DURATION = "groundHitDuration";
    public const string BASE_HEALTH = "baseHealth";

    /// Has no effect. Each hit defines its own damage, and `BASE_DAMAGE_MULTIPLIER` scales it.
    public const string BASE_DAMAGE = "baseDamage";
    public const string BASE_DAMAGE_MULTIPLIER = "baseDamageMultiplier";

    /// Additional skill energy for each hit, as a share of the normal amount.
    public const string ATTACK_POWER_HEALTH_BONUS_SCALER = "attackPowerBonusScaler";

    /// Additional skill energy for the last blow of a combo, as a share of the normal amount.
    public const string ATTACK_POWER_COMBO_BONUS_SCALER = "attackPowerComboBonusScaler";
    public const string AIR_LAUNCH_BONUS_ATTACK = "airLaunchBonusAttack";

    /// Above 0: what the hero swings on a thread also hits the units around.
    public const string KNOCK_OFF_THROW_SKILL = "knockOffOnThrowSkill";

    /// Has no effect.
    public const string SCALE_SHOCKING_DURATION = "SCALE_SHOCKING_DURATION";
    public const string STUN_RESISTANCE_FACTOR = "STUN_RESISTANCE_FACTOR";
    public const string WEB_DISABLE_RESISTANCE_FACTOR = "WEB_DISABLE_RESISTANCE_FACTOR";
    public const string STORM_RANGE = "STORM_RANGE";
    public const string SKILL_CHARGE_COOLDOWN = "SKILL_CHARGE_COOLDOWN";
    public const string SKILL_MAX_CHARGES = "SKILL_MAX_CHARGES";
    public const string SKILL_DAMAGE = "SKILL_DAMAGE";
    public const string ZARIROVID_FURY_WHIRLWIND_DAMAGE_MULTIPLIER = "ZARIROVID_FURY_WHIRLWIND_DAMAGE_MULTIPLIER";
    public const string ZARIROVID_FURY_WHIRLWIND_DAMAGE_ELECTRIC_CLAWS = "ZARIROVID_FURY_WHIRLWIND_DAMAGE_ELECTRIC_CLAWS";
    public const string GADGET_WEB_SHOT_MAX_CHARGES = "GADGET_WEB_SHOT_MAX_CHARGES";
    public const string GADGET_WEB_SHOT_CHARGE_COOLDOWN = "GADGET_WEB_SHOT_CHARGE_COOLDOWN";
    public const string GADGET_WEB_SHOT_STUN_DURATION = "GADGET_WEB_SHOT_STUN_DURATION";
    public const string GADGET_WEB_SHOT_SHOOT_ALL_CHARGES_AVAILABLE = "GADGET_WEB_SHOT_SHOOT_ALL_CHARGES_AVAILABLE";
    public const string GADGET_STUN_TURRET_RANGE = "GADGET_STUN_TURRET_RANGE";
    public const string GADGET_STUN_TURRET_MAX_CHARGES = "GADGET_STUN_TURRET_MAX_CHARGES";
    public const string GADGET_STUN_TURRET_SHOT_DELAY = "GADGET_STUN_TURRET_SHOT_DELAY";
    public const string GADGET_STUN_TURRET_DETONATION = "GADGET_STUN_TURRET_DETONATION";
    public const string GADGET_BRASS_KNUCKLES_DAMAGE_INCREASE = "GADGET_BRASS_KNUCKLES_DAMAGE_INCREASE";
    public const string GADGET_BRASS_KNUCKLES_MAX_CHARGES = "GADGET_BRASS_KNUCKLES_MAX_CHARGES";
    public const string GADGET_BRASS_KNUCKLES_COOLDOWN_DECREASE = "GADGET_BRASS_KNUCKLES_COOLDOWN_DECREASE";
    public const string GADGET_BRASS_KNUCKLES_BANNED_TECHNIQUE = "GADGET_BRASS_KNUCKLES_BANNED_TECHNIQUE";
    public const string GADGET_ENERGETIC_SHIELD_STRENGTH = "GADGET_ENERGETIC_SHIELD_STRENGTH";
    public const string GADGET_ENERGETIC_SHIELD_COOLDOWN = "GADGET_ENERGETIC_SHIELD_COOLDOWN";
    public const string GADGET_ENERGETIC_SHIELD_REFLECTION = "GADGET_ENERGETIC_SHIELD_REFLECTION";
    public const string GADGET_FIREFLY_DRONE_STRENGTH = "GADGET_FIREFLY_DRONE_STRENGTH";
    public const string GADGET_FIREFLY_DRONE_COUNT = "GADGET_FIREFLY_DRONE_COUNT";
    public const string GADGET_FIREFLY_DRONE_ROCKET_SHOT = "GADGET_FIREFLY_DRONE_ROCKET_SHOT";
    public const string GADGET_HOLO_GUARD_STRENGTH = "GADGET_HOLO_GUARD_STRENGTH";
    public const string GADGET_HOLO_GUARD_DAMAGE = "GADGET_HOLO_GUARD_DAMAGE";
    public const string WEB_ZIP_LAUNCH_BOOST = "WEB_ZIP_LAUNCH_BOOST";
    public const string ROCKET_SHOOT_SPLASH_RADIUS = "ROCKET_SHOOT_SPLASH_RADIUS";
    public const string RAIN_OF_HEXBLADES = "RAIN_OF_HEXBLADES";
    public const string BLACK_HOLE_DETONATION = "BLACK_HOLE_DETONATION";
    public const string KNOCKBACK_RESISTANCE_FACTOR = "KNOCKBACK_RESISTANCE_FACTOR";
    public const string BURNING_RESISTANCE_FACTOR = "BURNING_RESISTANCE_FACTOR";

    private static readonly string[] Names = NamesIn(typeof(StatsUtility));

    /// The default stats of every unit. All are 0 except the time on the ground after an impact.
    public static StatsCollection GetUnitStats() => new(Names.Select(name => new Stat(name, name == GROUND_HIT_DURATION ? 0.4f : 0)));

    /// All constants of a class, in the order in which they stand there.
    internal static string[] NamesIn(Type type) =>
        [.. type.GetFields().Where(field => field.IsLiteral).Select(field => (string)field.GetRawConstantValue()!)];
}

/// The names of stats that never change.
public static class StaticStatsUtility
{
    /// Metres to the side within which a melee skill finds its target.
    public const string HIT_Z_RANGE = "hitZRange";

    /// Metres to the side within which the unit turns to an enemy.
    public const string ATTACK_Z_RANGE = "attackZRange";

    /// Has no effect.
    public const string DEFENCE_DAMAGE_SCALE = "defDamageDecrease";
    public const string KNOCK_DOWN_UP_FORCE = "knockdownUpForce";
    public const string KNOCK_DOWN_FORWARD_FORCE = "knockdownForwardForce";

    /// Has no effect.
    public const string DEFENCE_DURATION = "hitDefenceDuration";

    /// Has no effect. `UnitPreset.DeathDelay` is the delay that counts.
    public const string DEATH_DELAY = "deathDelay";

    private static readonly string[] Names = StatsUtility.NamesIn(typeof(StaticStatsUtility));

    /// The default stats of every unit: it can be knocked down, and hits units less than two metres to the side. All others are 0.
    public static StatsCollection GetUnitStats() =>
        new(
            Names.Select(name => new Stat(
                name,
                name switch
                {
                    KNOCK_DOWN_UP_FORCE => 6,
                    KNOCK_DOWN_FORWARD_FORCE => 5,
                    ATTACK_Z_RANGE or HIT_Z_RANGE => 2,
                    _ => 0,
                }
            ))
        );
}
