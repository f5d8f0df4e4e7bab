namespace Korrin.Units.Animation;

/// An inverse kinematics constraint whose weight fades between 0 and 1.
public abstract class IKConstraint(Limb goal)
{
    private float _from;
    private float _to;
    private float _seconds;
    private float _passed;

    public Limb Goal { get; } = goal;
    public float Weight { get; private set; }

    /// Fades the weight from its present value, in scaled seconds. A new call replaces the previous one.
    public void SetWeight(float weight, float duration = 0)
    {
        _from = Weight;
        _to = weight;
        _seconds = duration;
        _passed = 0;
        if (duration <= 0)
            Weight = weight;
    }

    internal void Advance(float delta)
    {
        if (_passed >= _seconds)
            return;
        _passed += delta;
        Weight = float.Lerp(_from, _to, Math.Min(1, _passed / _seconds));
    }
}
