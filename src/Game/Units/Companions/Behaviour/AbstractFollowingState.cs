/*
 * Gives following states the player, a place beside it and a way to catch up when it is too far
 * off. The place leaves room for both bodies, and TryCatchUp uses the same place as the goal of
 * its leap.
 */
namespace Korrin.Units;

/// Stays with the player, wherever that is.
public abstract class AbstractFollowingState(
    CompanionController controller, CompanionBehaviourStateData state, CompanionBehaviourConfiguration configuration, IPlayerProvider playerProvider)
    : CompanionBehaviourAbstractState(controller, state, configuration)
{
    /// Metres: where it comes from.
    private const float Behind = 11, Height = 7;
    /// Between two bodies.
    private const float Air = 1;

    protected IUnit? Player => playerProvider is { IsUnitExist: true, Unit: { } player } ? player : null;
    protected bool IsUnitRun => CompanionUnit.Movement.Settings.Stats.RunByDefaultAtSkill;

    /// <summary>
    /// With radii of 0.5 and 0.4 and a side of length 1, the centres end up 0.5 + 0.4 + 1 = 1.9
    /// metres apart.
    /// </summary>
    protected Vector3 GetFollowPosition(IUnit player) =>
        player.Body.Position + CompanionController.GetFreeSide(player) * (player.Body.Radius + CompanionUnit.Body.Radius + Air);

    /// Whoever has been left far behind drops in from behind the player.
    protected bool TryCatchUp(IUnit player)
    {
        var farthest = Configuration.TeleportToPlayerDistance;
        // A distance of 0 or less turns catching up off, and a player in the air is waited for.
        if (farthest <= 0 || !player.Body.IsGrounded || CompanionUnit.DistanceBetweenCenters(player) <= farthest) return false;
        CompanionController.AIMovement.StopMovement();
        CompanionUnit.Body.Velocity = Vector3.Zero;
        var place = GetFollowPosition(player);
        // The leap may refuse, for instance without ground near the place or during a running
        // skill; then the companion is set there at once.
        if (!CompanionController.Leap.TryBegin(player.Body.Position - player.Body.Forward * Behind + Vector3.Up * Height, place)) CompanionUnit.Body.Transform.Position = place;
        return true;
    }
}
