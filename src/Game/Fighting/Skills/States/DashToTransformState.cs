/*
 * Brings the unit to an object along a DashPath, after an optional preparation. Play reads the
 * object's position in each frame and needs the fields that Enter sets.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A dash to an object.
public sealed class DashToTransformState(IUnit unit) : BaseSkillState(unit), IPayloadState<DashConfig, Transform>
{
    private DashConfig _config = null!;
    private Transform _target = null!;
    private ITargetPositionProvider _position = null!;

    public void Enter(DashConfig config, Transform target)
    {
        _config = config;
        _target = target;
        _position = new TargetPositionProvider(target);
    }

    public Routine Play()
    {
        if (_config.PlayPrepare)
            yield return Wait.For(Unit.StartTrigger(_config.PrepareAnimation));
        Unit.Movement.LookAtTarget(_position.Position, ignoreState: true);
        // Without a collider the width counts as 0. Width 2, radius 0.5 and an offset X of 1 put
        // the goal 2.5 metres before the object, unless the floor there is missing.
        var width = _target.Find<Collider>()?.Bounds.Size.X ?? 0;
        var path = new DashPath(Unit, _config, width + Unit.Body.Radius);
        var duration = Unit.Animator.SetTrigger(_config.JumpAnimation) * _config.DashDuration;
        yield return Wait.For(
            CoroutineExtention.StartLerp(duration, share => Unit.Body.Transform.Position = path.At(share, _position.Position))
        );
        Unit.Body.MoveTo(path.At(1, _position.Position));
    }

    public void Exit() { }

    public void Interrupt() { }
}
