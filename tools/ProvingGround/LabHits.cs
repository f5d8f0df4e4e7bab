/*
 * Offers a fixed set of hits, looked up by name, that provoke different reactions. Hit builds each
 * one from damage, attributes and reactions, and Strike sends one through the attacker's combat
 * manager. The hits are made once and shared, so a change to one lasts for later strikes.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.ProvingGround;

/// One hit for each possible reaction of the victim, by name.
public static class LabHits
{
    /// <summary>
    /// One object shared by all hits. It and Throw must stay above All: static initialisers run
    /// from top to bottom, and All would otherwise store null.
    /// </summary>
    private static readonly DamageCollider InFront = new()
    {
        Box = new(1.6f, 1.8f, 1.8f),
        HeightOffset = 0.9f,
        ForwardOffset = 1,
    };
    /// <summary>
    /// Reaches 1 at 0.35 and has no key that leads down again. LaunchUp scales it to 2.6 and lists
    /// a landing reaction after it.
    /// </summary>
    private static readonly Curve Throw = new([new(0, 0), new(0.35f, 1), new(1, 1)]);

    /// <summary>
    /// An unknown name throws in Strike. The two kills deal 1000, well above the 400 and 110 health
    /// that Fight gives by default.
    /// </summary>
    public static IReadOnlyDictionary<string, DamageObject> All { get; } =
        new Dictionary<string, DamageObject>
        {
            ["Punch"] = Hit(20),
            ["Pull"] = Hit(20, [PullToSource]),
            ["KnockBack"] = Hit(20, [KnockBack]),
            ["KnockDown"] = Hit(20, [KnockDown]),
            ["Stun"] = Hit(5, [], new StunnReactionData(2, new("Stun", 0), false)),
            ["LaunchUp"] = Hit(
                10,
                [],
                new LaunchUpReactionData
                {
                    HitInfo = new("LaunchUp", 0),
                    HeightCurveData = new() { Curve = Throw, ValueScaler = 2.6f },
                    Duration = 1.2f,
                },
                new GravityLandReactionData()
            ),
            ["Burning"] = Hit(
                5,
                [],
                new BurningReactionData
                {
                    BurningDamagePerSecond = 5,
                    BurningDuration = 3,
                    BurningDamageRate = 2,
                }
            ),
            ["Poison"] = Hit(5, [], new PoisonHitReactionData { Duration = 2, Color = Color.Hex("#5FD24A") }),
            ["Cocoon"] = Hit(
                5,
                [],
                new WebDisableReactionData
                {
                    DisableDuration = 3,
                    StunnInfo = new("Wrapped", 0),
                    IdleInfo = new("Wrapped", 1),
                    IdleExitInfo = new("Wrapped", 2),
                }
            ),
            ["DropWeapon"] = Hit(5, [], new DropWeaponReactionData { DropForce = new(2, 3, 0) }, new HitReactionData { HitIndex = 0 }),
            ["HitAndStandUp"] = Hit(10, [], new HitAndStandUpReactionData { HitIndex = 4 }),
            ["Kill"] = Hit(1000),
            ["KillDown"] = Hit(1000, [ComboFinished]),
        };

    /// Hits everybody in front of the attacker, as a skill would.
    public static List<IUnit> Strike(IUnit attacker, string hit) => attacker.CombatManager.TrySendDamage(new(All[hit]));

    /// <summary>
    /// Attributes come before the reactions, so a hit with reactions alone passes an empty list
    /// first. Hit(20) has neither.
    /// </summary>
    public static DamageObject Hit(float damage, DamageAttribute[]? attributes = null, params UnitReactionData[] reactions) =>
        new()
        {
            Data = new() { Damage = damage, Attributes = [.. attributes ?? []] },
            Collider = InFront,
            Effects = new()
            {
                TargetBone = HumanBone.Chest,
                ShakeCameraSettings = new() { Amplitude = 0.2f, Duration = 0.15f },
            },
            Reactions = new() { Reactions = [.. reactions] },
        };
}
