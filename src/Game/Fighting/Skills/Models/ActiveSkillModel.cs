using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Skills;

/// How a skill is shown to whoever may learn it, where its movements and blows do not tell.
public enum SkillManner
{
    /// With a blow it is done with fists and feet; without one it is a way along the ground.
    Plain,

    /// Its last movement strikes, though it names no blow.
    Attack,

    /// Its blows land from afar.
    Ranged,

    /// Its blows land along a thread.
    Thread,

    /// A way through the air.
    Leap,

    /// It leads nowhere.
    OnTheSpot,
}

/// A skill that is used.
public abstract class ActiveSkillModel : SkillModel
{
    public int MaxCharges { get; init; } = 1;

    /// Seconds until one charge is there again. 0: the skill never runs out.
    public float ChargeCooldown { get; init; }

    /// Whether a use costs its charge when it ends, instead of when it starts.
    public bool TakeChargeOnComplete { get; init; }

    /// Whether its button shows charges as a cooldown.
    public bool TreatChargesAsCooldown { get; init; } = true;
    public bool HaveToSpendSkillEnergy { get; init; }

    /// How strong its hits are against others' skills, and how strong a hit must be to break it.
    public int BreakPriority { get; init; }

    /// What its button may be doing to start it.
    public ButtonState UseButtonTrigger { get; init; }

    /// The unit goes on moving while it runs.
    public bool AllowRun { get; init; }

    /// Metres, nearest and farthest.
    public Vector2 UsageRange { get; init; }

    /// Whether it finds its targets itself.
    public bool HasCustomTargetSearch { get; init; }

    /// How it finds its targets; none: it needs no targets.
    public SearchUnitConfig? SearchConfig { get; init; }

    /// Searches that are tried in turn when the first finds nobody.
    public IReadOnlyList<SearchUnitConfig> ExtraSearchConfigs { get; init; } = [];
    public IReadOnlyList<EquipmentDamageScaleConfig> EquipmentDamageScales { get; init; } = [];

    /// What this skill weighs where a mind counts attacks.
    [JsonIgnore]
    public virtual float AttackImpact => 1;

    [JsonIgnore]
    public virtual SkillManner Manner => SkillManner.Plain;

    /// What flies from the hero to the victim, if anything.
    [JsonIgnore]
    public virtual PoolableElementId? Thrown => null;

    public abstract IActiveSkill CreateSkill(IUnit unit, Container container);

    /// How much harder it hits while the unit wears this.
    public sealed record EquipmentDamageScaleConfig
    {
        public EquipmentId EquipmentId { get; init; } = new();
        public float DamageScale { get; init; } = 1;
    }
}
