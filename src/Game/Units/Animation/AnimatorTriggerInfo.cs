namespace Korrin.Units.Animation;

/// One variant of an animation that is fired.
public sealed record AnimatorTriggerInfo(string ParameterName = "", int ParameterValue = 0)
{
    public override string ToString() => $"Animation(Key:{ParameterName} Value:{ParameterValue})";
}
