/*
 * Checks the state of the scene: objects with a tag, and the position and attributes of the
 * player's unit. Conditions on the player are false while no unit exists, even the one that asks
 * for missing attributes.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using Korrin.Session.Tutorial;

namespace Korrin.Session.Conditions;

/// Checks whether an object that lessons point at is active. An object that does not exist counts neither as active nor as inactive.
public sealed class GameObjectActiveCondition(TutorialController tutorialController) : Condition<GameObjectActiveConditionConfig>
{
    /// <summary>
    /// Liveness is tested before the activity is read.
    /// </summary>
    public override bool Check() =>
        tutorialController.GetObjectByTag(Config.TargetObjectTag) is { IsAlive: true } found && found.IsActiveInScene == Config.IsActive;
}

public sealed class IsPlayerInRangeToPointCondition(IPlayerProvider playerProvider) : Condition<IsPlayerInRangeToPointConditionConfig>
{
    /// <summary>
    /// Compares squares, which avoids a square root. With Distance 5, a point 3 and 4 away on two
    /// axes gives 25 and still passes.
    /// </summary>
    public override bool Check() =>
        playerProvider.IsUnitExist
        && Vector3.DistanceSquared(playerProvider.Unit!.Body.Position, Config.Point) <= Config.Distance * Config.Distance;
}

public sealed class PlayerHasAnyAttributeCondition(IPlayerProvider playerProvider) : Condition<PlayerHasAnyAttributeConditionConfig>
{
    /// <summary>
    /// One attribute is enough; an empty list gives false.
    /// </summary>
    public override bool Check() =>
        playerProvider.IsUnitExist && Array.Exists(Config.Attributes, name => playerProvider.Unit!.HasAttribute(new(name)));
}

public sealed class PlayerHasNotAnyAttributeCondition(IPlayerProvider playerProvider) : Condition<PlayerHasNotAnyAttributeConditionConfig>
{
    /// <summary>
    /// Not the exact opposite of the condition above: without a unit both are false. With a unit,
    /// an empty list gives true.
    /// </summary>
    public override bool Check() =>
        playerProvider.IsUnitExist && !Array.Exists(Config.Attributes, name => playerProvider.Unit!.HasAttribute(new(name)));
}
