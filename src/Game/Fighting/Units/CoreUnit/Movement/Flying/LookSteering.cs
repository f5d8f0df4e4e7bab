namespace Korrin.Units.CoreUnit;

/// Lets a flying unit follow the camera's direction up and down.
public static class LookSteering
{
    /// The steepness of the direction from -1 (straight down) to 1. It is 0 unless the camera looks up or down within `within` degrees of
    /// vertical.
    public static float GetSteepness(Transform? camera, float within, float ascentGain, float descentGain)
    {
        var pitch = float.Degrees(MathF.Asin(Math.Clamp(camera?.Forward.Y ?? 0, -1, 1)));
        var share = float.Share(Math.Clamp(90 - within, 0, 89), 90, MathF.Abs(pitch));
        return MathF.CopySign((share * (pitch < 0 ? descentGain : ascentGain)).Clamped01, pitch);
    }

    /// Tilts a horizontal velocity by the steepness.
    public static Vector3 Tip(Vector3 velocity, float steepness)
    {
        var (sin, cos) = MathF.SinCos(steepness * MathF.PI / 2);
        return velocity * cos + Vector3.Up * (velocity.Length() * sin);
    }
}
