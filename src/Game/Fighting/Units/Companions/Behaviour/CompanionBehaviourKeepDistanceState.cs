namespace Korrin.Units;

/// Follows the player by running and leaping, and by flying when the player flies.
public sealed class CompanionBehaviourKeepDistanceState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration,
    IPlayerProvider playerProvider
) : AbstractFollowingState(controller, state, configuration, playerProvider)
{
    /// Metres behind and above a flying player. Sideways each companion keeps its own lane.
    private const float Behind = 1.5f;
    private const float Above = 0.8f;

    /// The factor by which the companion runs faster than the player, and its greatest speed in metres a second.
    private const float Advantage = 1.4f;
    private const float FastestRun = 14;

    private float _runSpeed;

    /// Whether the player flies on a broom or a winged mount.
    public bool IsPlayerFlying =>
        Player is { } player
        && (
            player.State.Mount is { IsFlyMount: true }
            || player.State.FloatInAir && !string.IsNullOrEmpty(player.Equipment?.BroomSlot.CurrentEquipmentId)
        );

    public override void Enter() => _runSpeed = CompanionUnit.Movement.RunSpeed;

    public override void OnUpdate()
    {
        DetectTarget(changeTargets: true);
        CompanionController.Dialogues?.TryPlayRandomDialogue();
        if (Player is not { } player)
            CompanionController.Flight.Land();
        else if (IsPlayerFlying)
            FlyWith(player);
        else
        {
            CompanionController.Flight.Land();
            if (!CompanionController.Leap.IsGoing && !TryCatchUp(player) && !TryKeepPace(player))
                CompanionController.GoTo(GetFollowPosition(player), player.Body.Position, IsUnitRun);
        }
    }

    /// Flying needs an update in every frame.
    public override void OnLightUpdate()
    {
        if (CompanionController.Flight.IsFlying && Player is { } player && IsPlayerFlying)
            FlyWith(player);
    }

    public override void Exit()
    {
        CompanionController.Flight.Land();
        CompanionUnit.Movement.RunSpeed = _runSpeed;
    }

    /// Adapts the run speed to the player. Returns true if running is not enough and the companion leaps, as soon as the player has passed
    /// it.
    private bool TryKeepPace(IUnit player)
    {
        var pace = GetPace(player);
        var speed = pace.Length();
        CompanionUnit.Movement.RunSpeed = Math.Clamp(speed * Advantage, _runSpeed, FastestRun);
        if (!CompanionUnit.Body.IsGrounded || player.StaysOnGround() && speed <= FastestRun)
            return false;
        var lag = (player.Body.Position - CompanionUnit.Body.Position).Flat;
        return (lag.Length() > Configuration.FollowStartDistance || speed > FastestRun && Vector3.Dot(lag, pace) > 0)
            && TryLeapAfter(player, CompanionUnit.Body.Position);
    }

    private void FlyWith(IUnit player)
    {
        if (CompanionController.Leap.IsGoing)
            return;
        var body = player.Body;
        var place = body.Position - body.Forward * Behind + body.Transform.Right * CompanionController.Lane + Vector3.Up * Above;
        if (
            Configuration.TeleportToPlayerDistance > 0
            && Vector3.Distance(CompanionUnit.Body.Position, place) > Configuration.TeleportToPlayerDistance
        )
            CompanionUnit.Body.Transform.Position = place - player.Body.Forward * Configuration.FollowStartDistance;
        CompanionController.Flight.Follow(place, player);
    }
}
