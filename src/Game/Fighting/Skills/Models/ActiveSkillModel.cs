using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// How the skill is demonstrated to a player who may learn it, where its movements and attacks do not define this.
public enum SkillManner
{
    /// With an attack: a melee skill. Without one: a movement along the ground.
    Plain,

    /// The last movement strikes, although the skill has no attack of its own.
    Attack,

    /// The attacks hit from a distance.
    Ranged,

    /// The attacks hit along a thread.
    Thread,

    /// A movement through the air.
    Leap,

    /// The skill does not move the hero.
    OnTheSpot,
}

/// The model of a skill that is started, usually by a button.
public abstract class ActiveSkillModel : SkillModel
{
    public int MaxCharges { get; init; } = 1;

    /// Seconds until a charge is restored. 0: unlimited charges.
    public float ChargeCooldown { get; init; }

    /// Whether the charge is taken at the end of the skill instead of at its start.
    public bool TakeChargeOnComplete { get; init; }

    /// Whether its button shows charges as a cooldown.
    public bool TreatChargesAsCooldown { get; init; } = true;
    public bool HaveToSpendSkillEnergy { get; init; }

    /// The strength of its hits against other skills, and the strength that a hit needs to interrupt this skill.
    public int BreakPriority { get; init; }

    /// The state of its button that starts the skill.
    public ButtonState UseButtonTrigger { get; init; }

    /// Whether the unit can move while the skill runs.
    public bool AllowRun { get; init; }

    /// Metres, nearest and farthest.
    public Vector2 UsageRange { get; init; }

    /// Whether the skill searches for its targets itself.
    public bool HasCustomTargetSearch { get; init; }

    /// The search for targets; null for skills without targets.
    public SearchUnitConfig? SearchConfig { get; init; }

    /// Tried in order when the first search finds nobody.
    public IReadOnlyList<SearchUnitConfig> ExtraSearchConfigs { get; init; } = [];
    public IReadOnlyList<EquipmentDamageScaleConfig> EquipmentDamageScales { get; init; } = [];

    /// The weight of this skill where an enemy's behaviour counts attacks.
    [JsonIgnore]
    public virtual float AttackImpact => 1;

    [JsonIgnore]
    public virtual SkillManner Manner => SkillManner.Plain;

    /// The projectile from the hero to the victim, if any.
    [JsonIgnore]
    public virtual PoolableElementId? Thrown => null;

    public abstract IActiveSkill CreateSkill(IUnit unit, Container container);

    /// The factor for the skill's damage while the unit wears this equipment.
    public sealed record EquipmentDamageScaleConfig
    {
        public EquipmentId EquipmentId { get; init; } = new();
        public float DamageScale { get; init; } = 1;
    }
}
