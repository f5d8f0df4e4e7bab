namespace Korrin.Visuals;

/// How the end of a strand looks at one moment.
public readonly record struct WebConeAnimationKeyData(Vector3 Scale, Color Color)
{
    public WebConeAnimationKeyData LerpTo(WebConeAnimationKeyData nextkey, float lerp)
    {
        lerp = Math.Clamp(lerp, 0, 1);
        return new(Vector3.Lerp(Scale, nextkey.Scale, lerp), Engine.Maths.Color.Blend(Color, nextkey.Color, lerp));
    }
}
