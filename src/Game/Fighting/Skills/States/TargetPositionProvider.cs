namespace Korrin.Units.CoreUnit.Skills;

/// Where something that moves is to arrive.
public interface ITargetPositionProvider
{
    Vector3 Position { get; }
    ITargetPositionProvider SetOffset(Vector3 offset);
}

/// A place, or a thing for as long as it is there, and then where it was.
public sealed class TargetPositionProvider : ITargetPositionProvider
{
    private readonly Transform? _target;
    private Vector3 _targetPosition;
    private Vector3 _offset;

    public TargetPositionProvider(Vector3 targetPosition) => _targetPosition = targetPosition;

    public TargetPositionProvider(Transform target)
    {
        _target = target;
        _targetPosition = target.Position;
    }

    public Vector3 Position
    {
        get
        {
            if (_target.IsAlive)
                _targetPosition = _target.Position;
            return _targetPosition + _offset;
        }
    }

    public ITargetPositionProvider SetOffset(Vector3 offset)
    {
        _offset = offset;
        return this;
    }
}
