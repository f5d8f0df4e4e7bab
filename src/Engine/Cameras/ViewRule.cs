namespace Engine.Cameras;

/// One reason for ClearView to move the camera: a value that follows its goal smoothly, and goes back to its rest once the reason is gone.
internal sealed class ViewRule(string name, float rest = 0)
{
    /// Metres, degrees or a share of the distance: less than this is not seen.
    private const float Noticeable = 0.02f;

    private readonly float _rest = rest;
    private float _speed;

    /// What the rule does now, for developers who look for the cause of a jump.
    public string Name { get; set; } = name;
    public float Value { get; private set; } = rest;
    public bool IsAtWork => MathF.Abs(Value - _rest) > Noticeable;

    public void Follow(float goal, float seconds, float delta) => Value = float.Smooth(Value, goal, ref _speed, seconds, delta);

    public void Set(float value)
    {
        Value = value;
        _speed = 0;
    }

    public void Reset() => Set(_rest);
}
