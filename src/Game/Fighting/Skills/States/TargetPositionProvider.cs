namespace Korrin.Units.CoreUnit.Skills;

/// The goal of a movement.
public interface ITargetPositionProvider
{
    Vector3 Position { get; }
    ITargetPositionProvider SetOffset(Vector3 offset);
}

/// A position, or an object that is followed. Once the object is gone, its last position counts.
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
