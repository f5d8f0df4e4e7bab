namespace Korrin.Units.CoreUnit.Skills;

/// The button of the thread in a fight: tapped it leads to a strike, held to a throw or a yank.
public sealed class WebSkillLauncherModel : ActiveSkillModel
{
    public AnimatorTriggerInfo WebShootTrigger { get; init; } = new();

    /// Seconds that the thread may still take after the shot.
    public float WebSpawnDuration { get; init; } = 0.1f;

    /// Seconds in which a tap may still become a hold, twice.
    public float WaitForContinueDuration { get; init; }

    /// The sound of the thread's arrival.
    public SoundKey? WebImpactSound { get; init; }

    /// The yank for enemies in the air, which comes before all others.
    public WebAirYankSkillModel? WebAirYankSkillModel { get; init; }
    public IReadOnlyList<WebThrowSkillModel> WebThrowSkillModels { get; init; } = [];
    public IReadOnlyList<WebYankSkillModel> WebYankSkillModels { get; init; } = [];
    public IReadOnlyList<WebStrikeSkillModel> WebStrikeSkillModels { get; init; } = [];

    /// Other strikes: chance chooses between these and the first ones.
    public IReadOnlyList<WebStrikeSkillModel> WebStrikeSkillModelsVariant2 { get; init; } = [];

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<WebSkillLauncher>(unit, this);
}
