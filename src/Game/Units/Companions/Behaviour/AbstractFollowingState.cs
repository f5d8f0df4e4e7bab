namespace Korrin.Units;

/// Stays with the player, wherever that is.
public abstract class AbstractFollowingState(
    CompanionController controller, CompanionBehaviourStateData state, CompanionBehaviourConfiguration configuration, IPlayerProvider playerProvider)
    : CompanionBehaviourAbstractState(controller, state, configuration)
{
    protected IUnit? Player => playerProvider is { IsUnitExist: true, Unit: { } player } ? player : null;
    protected bool IsUnitRun => CompanionUnit.Movement.Settings.Stats.RunByDefaultAtSkill;

    /// Beside the player, on the companion's side.
    protected Vector3 GetFollowPosition(IUnit player)
    {
        var direction = (CompanionUnit.Body.Position - player.Body.Position).Flat.Normalized;
        if (direction == Vector3.Zero) direction = -player.Body.Forward;
        return player.Body.Position + direction * (player.Body.Radius + CompanionUnit.Body.Radius);
    }

    /// Whoever has been left far behind is suddenly there again.
    protected bool TryTeleportToPlayer(IUnit player)
    {
        var farthest = Configuration.TeleportToPlayerDistance;
        if (farthest <= 0 || !player.Body.IsGrounded || CompanionUnit.DistanceBetweenCenters(player) <= farthest) return false;
        var place = GetFollowPosition(player);
        if (NavMeshUtility.HumanoidMap.TryFindPoint(place, CompanionUnit.Body.Height, Areas.All, out var ground)) place = ground;
        CompanionController.AIMovement.StopMovement();
        CompanionUnit.Body.Velocity = Vector3.Zero;
        CompanionUnit.Body.Transform.Position = place;
        CompanionUnit.Movement.LookAtTarget(player.Body.Position, ignoreState: true);
        return true;
    }
}
