namespace Korrin.Units.CoreUnit.Skills;

/// Turns the unit with the stick while the step runs.
public sealed class RotateUnitState(IUnit unit) : BaseSkillState(unit), IPayloadState<Func<Vector2>, float>
{
    private Func<Vector2> _inputProvider = null!;
    private float _rotationSpeed;
    private bool _isRunning;

    /// Speed in degrees a second with the stick fully pushed.
    public void Enter(Func<Vector2> inputProvider, float rotationSpeed)
    {
        _inputProvider = inputProvider;
        _rotationSpeed = rotationSpeed;
    }

    public Routine Play()
    {
        for (_isRunning = true; _isRunning && Unit.IsExist; )
        {
            var body = Unit.Body.Transform;
            body.Rotation *= Quaternion.Angles(0, _rotationSpeed * _inputProvider().X * Clock.Delta, 0);
            yield return Wait.Frame;
        }
    }

    public void Exit() => _isRunning = false;

    public void Interrupt() => Exit();
}
