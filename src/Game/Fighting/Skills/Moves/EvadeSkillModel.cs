namespace Korrin.Units.CoreUnit.Skills;

public enum EvadeDirection
{
    Forward = 1,
    Back = 2,
    Left = 3,
    Right = 4,
}

/// A quick step out of the way.
public sealed class EvadeSkillModel : ActiveSkillModel
{
    public enum EvasionType
    {
        /// In the direction of the stick. Enemies, who have no stick, evade away from their nearest opponent.
        InputDirectionBased = 0,

        /// Straight ahead. Despite the name nothing is random.
        Random = 1,
    }

    public EvasionType EvadeType { get; init; }

    /// Metres a second; 0: only the animation moves.
    public float MoveSpeed { get; init; }

    /// The factor for the speed of a unit that was already running.
    public float MovingEvadeSpeedMultiplier { get; init; } = 1.15f;
    public float MaxSpeed { get; init; } = 50;
    public float MinimalSpeed { get; init; } = 1;

    /// The share of the animation after which the skill is over.
    public float SkillDuration { get; init; } = 1;

    /// The reaction of an enemy that the unit slides past.
    public DamageObject ForwardEvadeTargetReaction { get; init; } = new();
    public AnimatorTriggerInfo ForwardEvadeTargetAnimation { get; init; } = new();

    /// Only the entry with the direction `Forward` is used, because the unit first turns to where it evades.
    public IReadOnlyList<EvadeDirectionConfig> AngleEvasions { get; init; } = [];

    /// The chance from 0 to 1 that the unit slides past an enemy that the search has found.
    public float ForwardEvadeChance { get; init; } = 1;
    public AnimationsPack GroundedAnimations { get; init; } = new();
    public AnimationsPack AirAnimations { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new EvadeSkill(
            unit,
            this,
            container.Get<ICameraManager>(),
            container.Get<IConfigProviderService>(),
            container.Get<IInputManager>()
        );

    /// The unit always evades ahead, so only `ForwardEvadeAnimation` is played.
    public sealed record AnimationsPack
    {
        public AnimatorTriggerInfo BackEvadeAnimation { get; init; } = new();
        public AnimatorTriggerInfo ForwardEvadeAnimation { get; init; } = new();
        public AnimatorTriggerInfo LeftEvadeAnimation { get; init; } = new();
        public AnimatorTriggerInfo RightEvadeAnimation { get; init; } = new();
    }

    public sealed record EvadeDirectionConfig
    {
        public EvadeDirection Direction { get; init; } = EvadeDirection.Forward;
        public AnimatorTriggerInfo GroundAnimation { get; init; } = new();
        public AnimatorTriggerInfo AirAnimation { get; init; } = new();
        public float Speed { get; init; }
    }
}
