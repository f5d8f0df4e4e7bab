/*
 * Sends the walker to a point at a set distance from the target and turns the drone to face the
 * target itself, keeping the chosen side and its timer when the state is left for a shot.
 */
namespace Korrin.Units;

/// Hovers around its target and changes sides. It jumps at places without a path.
public sealed class FireflyDroneMoveToTargetState(FireflyDroneState state, Walker walker) : FireflyDroneAbstractState(state)
{
    private Vector3 _destinationOffset;
    private double _timeToChangeDestinationOffset;

    public override void Enter()
    {
        walker.Speed = Model.MoveSpeed;
        walker.TurnSpeed = Model.AngularSpeed;
        walker.StoppingDistance = Model.StoppingDistance;
        // Turning is left to OnUpdate, which faces the target and not the path.
        walker.TurnsObject = false;
    }

    public override void OnUpdate()
    {
        if (walker.IsSearching || State.Target is not { IsExist: true } target)
            return;
        var place = target.Body.Position;
        var body = State.Drone.Transform;
        if (walker.Destination is not null && walker.Status != RouteStatus.Complete)
            Hop(place);
        if (Clock.Now > _timeToChangeDestinationOffset)
        {
            // A random point on a circle round the target, 4 metres away by default.
            _destinationOffset = Vector3.Forward.Turned(RandomServiceProvider.GetDefault().Range(0f, 360)) * Model.DesiredDistance;
            _timeToChangeDestinationOffset = Clock.Now + Model.ChangeDestinationOffsetPeriod;
        }
        walker.Destination = place + _destinationOffset;
        var look = (place - body.Position).Flat;
        // Directly above or below the target there is no flat direction to look in, so the
        // rotation stays.
        if (look.HasLength)
            body.Rotation = Quaternion.TurnTowards(body.Rotation, Quaternion.Look(look), Model.MaxRotationSpeed * Clock.Delta);
    }

    private void Hop(Vector3 towards)
    {
        State.Drone.PlaySpawnEffect();
        walker.Warp(State.Drone.Transform.Position + (towards - State.Drone.Transform.Position).Normalized * Model.TeleportDistance);
        State.Drone.PlaySpawnEffect();
    }
}
