namespace Korrin.Units.CoreUnit.Skills;

/// The button for threads in a fight. A tap starts a strike, holding it a throw or a yank.
public sealed class WebSkillLauncherModel : ActiveSkillModel
{
    public AnimatorTriggerInfo WebShootTrigger { get; init; } = new();

    /// The longest time in seconds that the skill waits for the thread after the animation of the shot.
    public float WebSpawnDuration { get; init; } = 0.1f;

    /// Half of the seconds in which the player can choose between a tap and a hold.
    public float WaitForContinueDuration { get; init; }

    /// The sound of the thread's arrival.
    public SoundKey? WebImpactSound { get; init; }

    /// The yank for enemies in the air. It is tried before all other attacks.
    public WebAirYankSkillModel? WebAirYankSkillModel { get; init; }
    public IReadOnlyList<WebThrowSkillModel> WebThrowSkillModels { get; init; } = [];
    public IReadOnlyList<WebYankSkillModel> WebYankSkillModels { get; init; } = [];
    public IReadOnlyList<WebStrikeSkillModel> WebStrikeSkillModels { get; init; } = [];

    /// Other strikes: chance chooses between these and the first ones.
    public IReadOnlyList<WebStrikeSkillModel> WebStrikeSkillModelsVariant2 { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebSkillLauncher>(unit, this);
}
