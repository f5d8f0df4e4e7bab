namespace Korrin.Units;

/// Runs and leaps after the player, and flies where the player flies.
public sealed class CompanionBehaviourKeepDistanceState(
    CompanionController controller,
    CompanionBehaviourStateData state,
    CompanionBehaviourConfiguration configuration,
    IPlayerProvider playerProvider
) : AbstractFollowingState(controller, state, configuration, playerProvider)
{
    /// Metres behind and above a player in flight. To the side each has a lane.
    private const float Behind = 1.5f;
    private const float Above = 0.8f;

    /// Its feet are a little quicker than the player's, up to so many metres a second.
    private const float Advantage = 1.4f;
    private const float FastestRun = 14;

    private float _runSpeed;

    /// Whether the player flies, on a broom or on something with wings.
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

    /// Flies on in every frame.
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

    /// Makes it as quick as the player. True where feet are not enough: it leaps as soon as the player is past it.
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
