using Korrin.Common.Metagame.Core;

namespace Korrin.Units.CoreUnit.Skills;

/// A jump onto a unit.
public sealed class JumpData : ICloneable<JumpData>
{
    public JumpData() { }

    public JumpData(JumpData data)
    {
        JumpPrepareTrigger = data.JumpPrepareTrigger;
        JumpTrigger = data.JumpTrigger;
        JumpDamageTrigger = data.JumpDamageTrigger;
        DamageAnimationTimeScale = data.DamageAnimationTimeScale;
        JumpHeight = data.JumpHeight;
        JumpAceleration = data.JumpAceleration;
        JumpCurve = data.JumpCurve;
        JumpMaxHeightFunction = data.JumpMaxHeightFunction;
        StrikeDamage = new(data.StrikeDamage);
    }

    public AnimatorTriggerInfo JumpPrepareTrigger { get; init; } = new();

    /// The animation of the jump. The jump lasts as long as the animation.
    public AnimatorTriggerInfo JumpTrigger { get; init; } = new();
    public AnimatorTriggerInfo JumpDamageTrigger { get; init; } = new();
    public float DamageAnimationTimeScale { get; init; } = 0.9f;

    /// The share of the way over the share of the time.
    public Curve JumpAceleration { get; init; } = Curve.Line(0, 0, 1, 1);
    public DamageObject StrikeDamage { get; init; } = new();

    /// The greatest height in metres. It is multiplied by JumpMaxHeightFunction for the distance.
    public float JumpHeight { get; init; }

    /// The share of the height over the share of the time.
    public Curve JumpCurve { get; init; } = Curve.Line(0, 0, 1, 1);
    public Curve JumpMaxHeightFunction { get; init; } = Curve.Constant(1);

    public JumpData Clone() => new(this);

    /// The same jump with another animation.
    public JumpData With(AnimatorTriggerInfo jumpTrigger) => new(this) { JumpTrigger = jumpTrigger };
}
