/*
 * Blends two keys by a curve, whose overshoot LerpTo cuts off.
 */
namespace Korrin.Visuals;

public sealed record WebConeAnimationData(WebConeAnimationKeyData Key1, WebConeAnimationKeyData Key2, Curve Curve)
{
    public WebConeAnimationKeyData GetCurrentKey(float lerp) => Key1.LerpTo(Key2, Curve.At(lerp));
}
