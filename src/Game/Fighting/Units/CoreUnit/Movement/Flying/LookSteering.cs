namespace Korrin.Units.CoreUnit;

/// Lets whoever flies freely go where the camera looks, also up and down.
public static class LookSteering
{
    /// How steep the way is, from -1, straight down, to 1. It is level unless the camera looks within so many degrees of straight up or down.
    public static float GetSteepness(Transform? camera, float within, float ascentGain, float descentGain)
    {
        var pitch = float.Degrees(MathF.Asin(Math.Clamp(camera?.Forward.Y ?? 0, -1, 1)));
        var share = float.Share(Math.Clamp(90 - within, 0, 89), 90, MathF.Abs(pitch));
        return MathF.CopySign((share * (pitch < 0 ? descentGain : ascentGain)).Clamped01, pitch);
    }

    /// A level velocity, tipped so steeply.
    public static Vector3 Tip(Vector3 velocity, float steepness)
    {
        var (sin, cos) = MathF.SinCos(steepness * MathF.PI / 2);
        return velocity * cos + Vector3.Up * (velocity.Length() * sin);
    }
}
