/*
 * Conditions on the player's unit: its attributes, skills, marked target and position.
 * PlayerCondition keeps its subclasses attached to the current unit: on each spawn it calls Leave
 * for the old unit, Follow for the new one, and then Tell. IsPassed reads the provider's present
 * unit, while _currentPlayer remembers whose events are subscribed. IsSkillUsableOnTarget
 * subscribes to nothing and answers when asked, and IsPlayerReachPosition relies on a
 * PlayerDetector around a fixed point.
 */
namespace Korrin.Missions;

/// Whether the player's unit has attributes, which describe its present state or action.
public sealed record IsPlayerAttributesConfig : IConditionConfig
{
    public required IAttributeCondition AttributeCondition { get; init; }
    public string Name => "Player attributes condition";
}

public sealed class IsPlayerAttributes(IsPlayerAttributesConfig config, IPlayerProvider playerProvider) : PlayerCondition(playerProvider)
{
    public override bool IsPassed => Player is { } player && config.AttributeCondition.IsPassed(player.State.Attributes.Attributes);

    protected override void Follow(IUnit unit) => unit.State.Attributes.OnAttributesChanged += Tell;

    protected override void Leave(IUnit unit) => unit.State.Attributes.OnAttributesChanged -= Tell;
}

public sealed record IsPlayerHasSkillConfig : IConditionConfig
{
    public required ActiveSkillModel SkillModel { get; init; }
    public bool Invert { get; init; }
    public string Name => $"player has{(Invert ? "n't" : "")} skill ({SkillModel.Path})?";
}

public sealed class IsPlayerHasSkill(IsPlayerHasSkillConfig config, IPlayerProvider playerProvider) : PlayerCondition(playerProvider)
{
    /// <summary>
    /// Without a player this is false, even with Invert. A player without a skill list counts as
    /// lacking the skill, so there the inverted condition passes.
    /// </summary>
    public override bool IsPassed =>
        Player is { } player && (player.CombatManager.ActiveSkills?.Has(config.SkillModel) == true) != config.Invert;

    protected override void Follow(IUnit unit)
    {
        unit.CombatManager.ActiveSkills?.OnAddSkill += Hear;
        unit.CombatManager.ActiveSkills?.OnRemoveSkill += Hear;
    }

    /// <summary>
    /// Has to mirror Follow: a handler that is added there and not removed here would stay on the
    /// old unit after a change of heroes.
    /// </summary>
    protected override void Leave(IUnit unit)
    {
        unit.CombatManager.ActiveSkills?.OnAddSkill -= Hear;
        unit.CombatManager.ActiveSkills?.OnRemoveSkill -= Hear;
    }

    private void Hear(IActiveSkill _) => Tell();
}

/// Whether a skill would affect the marked target, and it is an enemy or an object. Passers-by are marked, too, but do not count.
public sealed record IsSkillUsableOnTargetConfig : IConditionConfig
{
    public required ActiveSkillModel SkillModel { get; init; }
    public bool Invert { get; init; }
    public string Name => $"selected target is{(Invert ? "n't" : "")} valid for skill ({SkillModel.Path})?";
}

public sealed class IsSkillUsableOnTarget(
    IsSkillUsableOnTargetConfig config,
    IPlayerProvider playerProvider,
    IInteractiveTargetProvider targets
) : AbstractCondition
{
    /// <summary>
    /// A target without a unit is an object and is accepted; one with a unit has to be of the enemy
    /// team. A skill the player lacks makes the inner test false. Invert covers all of it, so an
    /// inverted condition also passes with no target or no player.
    /// </summary>
    public override bool IsPassed =>
        (
            targets is { HasTarget: true, CurrentTarget.Target.UnitTarget: null or { Team: UnitTeam.Enemy } }
            && playerProvider.Unit?.CombatManager.ActiveSkills?.Get(config.SkillModel)
                is IInteractiveTargetSkill { CanUseOnCurrentTarget: true }
        ) != config.Invert;
}

/// A condition about the player's unit. It follows the player when they change heroes.
public abstract class PlayerCondition : AbstractCondition
{
    private readonly IPlayerProvider _playerProvider;
    private IUnit? _currentPlayer;

    /// <summary>
    /// Adopts a unit that is already there, since OnSpawnPlayer may have been raised before. Follow
    /// can therefore run before the body of a subclass's constructor, so an override should rely on
    /// the unit it is given and not on fields set in that body.
    /// </summary>
    protected PlayerCondition(IPlayerProvider playerProvider)
    {
        _playerProvider = playerProvider;
        playerProvider.OnSpawnPlayer += Change;
        if (playerProvider.Unit is { } player)
            Change(player);
    }

    protected IUnit? Player => _playerProvider.Unit;

    /// <summary>
    /// Leaves the unit whose events were subscribed, which need not be the provider's present one.
    /// </summary>
    public override void Dispose()
    {
        _playerProvider.OnSpawnPlayer -= Change;
        if (_currentPlayer is { } player)
            Leave(player);
        _currentPlayer = null;
    }

    protected virtual void Follow(IUnit unit) { }

    protected virtual void Leave(IUnit unit) { }

    /// <summary>
    /// Leaving comes before following, so a unit that is announced twice is not subscribed twice.
    /// For heroes A and then B the order is Leave(A), Follow(B), Tell.
    /// </summary>
    private void Change(IUnit unit)
    {
        if (_currentPlayer is { } old)
            Leave(old);
        _currentPlayer = unit;
        Follow(unit);
        Tell();
    }
}

/// Whether the player is near a place.
public sealed record IsPlayerReachPositionConfig : IConditionConfig
{
    public required PositionConfig PositionConfig { get; init; }
    public float Radius { get; init; }
    public string Name => $"player at position ({PositionConfig.Id})?";
}

/// Raises OnChangeState when the player arrives, but not when they leave.
public sealed class IsPlayerReachPosition : AbstractCondition
{
    private readonly PlayerDetector _detector;

    public IsPlayerReachPosition(IsPlayerReachPositionConfig config, IPlayerProvider playerProvider)
    {
        // The world position is worked out once, here; the detector gets a fixed point.
        _detector = new(new PointOfInterestStaticPositionProvider(config.PositionConfig.InWorld().Position), config.Radius, playerProvider);
        _detector.OnPlayerEnter += Hear;
        _detector.Activate();
    }

    /// <summary>
    /// Comes from the detector at each read, so it can turn false without a notification when the
    /// player leaves.
    /// </summary>
    public override bool IsPassed => _detector.IsDetected;

    public override void Dispose()
    {
        _detector.OnPlayerEnter -= Hear;
        _detector.Deactivate();
    }

    private void Hear(IUnit _) => Tell();
}
