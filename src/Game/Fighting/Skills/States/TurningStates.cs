namespace Korrin.Units.CoreUnit.Skills;

/// Turns the unit at once when it is entered.
public abstract class TurningState(IUnit unit) : BaseSkillState(unit)
{
    public Routine Play()
    {
        yield break;
    }

    public void Exit() { }

    public void Interrupt() { }

    protected void TurnTo(Vector3 position) => Unit.Movement.LookAtTarget(position, ignoreState: true);
}

public sealed class TurnToTarget(IUnit unit) : TurningState(unit), IPayloadState<Transform?>
{
    public void Enter(Transform? target)
    {
        if (target.IsAlive)
            TurnTo(target.Position);
    }
}

public sealed class TurnToPositionState(IUnit unit) : TurningState(unit), IPayloadState<Vector3>
{
    public void Enter(Vector3 position) => TurnTo(position);
}

/// Turns to the direction of the stick relative to the camera. A resting stick changes nothing.
public sealed class TurnToJoystickDirectionState(IUnit unit) : TurningState(unit), IPayloadState<Vector2>
{
    public void Enter(Vector2 input)
    {
        if (CameraUtility.Main is not { } camera)
            return;
        var direction = CameraUtility.ConvertToCameraDirection(input, camera.Transform.Forward.FromAbove.Normalized).ToVector3();
        if (!direction.IsZero())
            TurnTo(Unit.Body.Position + direction.Normalized);
    }
}
