namespace Korrin.Units.Animation;

/// A pull whose weight fades in and out, from 0 to 1.
public abstract class IKConstraint(Limb goal)
{
    private float _from;
    private float _to;
    private float _seconds;
    private float _passed;

    public Limb Goal { get; } = goal;
    public float Weight { get; private set; }

    /// Fades the weight from what it is now, over scaled seconds. The last call counts.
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
