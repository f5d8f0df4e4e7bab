namespace Engine.Desktop.Drawing;

/// Passes the light of the present hour to shaders, tinted by the game's air and the render volumes.
internal static class AirValues
{
    /// The thickness of a fog behind which hardly anything is seen.
    private const float FogDepth = 3;

    public static void Set(ShaderProgram shader, DrawFrame frame, Vector3 eye)
    {
        var air = frame.Air;
        var mood = frame.Air.Mood;
        var fog = air.Fog;
        var haze = air.HasHaze ? mood.HazeDensity * Air.UsualHazeEnd / Math.Max(air.HazeEnd, 1) : 0;
        shader.Set("Eye", eye);
        shader.Set("ToSun", mood.ToSun);
        shader.Set("SunLight", mood.SunLight * Tint(air.Sun?.Color ?? Color.White) * (air.Sun?.Intensity ?? 1));
        shader.Set("SkyTop", mood.SkyTop);
        shader.Set("SkyMiddle", mood.SkyMiddle);
        shader.Set("SkyEdge", mood.SkyEdge * Vector3.Lerp(Tint(air.HazeColor), Tint(fog.Color), fog.Share));
        shader.Set("SunGlow", mood.SunGlow);
        shader.Set("AmbientSky", mood.AmbientSky * Tint(air.SkyLight));
        shader.Set("AmbientGround", mood.AmbientGround * Tint(air.GroundLight));
        shader.Set(
            "HazeShape",
            new Vector4(float.Lerp(haze, FogDepth / Math.Max(fog.End, 1), fog.Share), mood.HazeHeight, mood.HazeBlue, mood.HazeBrightness)
        );
        shader.Set("Night", mood.Night);
        shader.Set("LitShare", mood.LitShare);
        shader.Set("Wet", mood.Wet);
        shader.Set("Time", frame.Time);
        shader.Set("Dust", mood.Dust);
        shader.Set("Wind", mood.Wind);
        var storm = air.Storm;
        var vessel = air.Vessel;
        shader.Set("StormPlace", storm is null ? default : new Vector4(storm.Middle, storm.Radius, storm.Height * storm.Strength));
        shader.Set("StormStrength", storm?.Strength ?? 0);
        shader.Set("Hull", vessel is null ? default : new Vector4(vessel.Bow, vessel.Stern, vessel.HalfWidth, vessel.Keel));
        shader.Set("Voyage", vessel is null ? default : new Vector4(vessel.Clearness, vessel.Speed, vessel.Passage, frame.Sailed));
    }

    public static void SetFilm(ShaderProgram shader, DrawFrame frame)
    {
        var mood = frame.Air.Mood;
        var grade = frame.Grade;
        shader.Set("Exposure", mood.Exposure * MathF.Pow(2, grade.Exposure));
        shader.Set("BloomShare", mood.Bloom + grade.Glow * 0.2f);
        shader.Set("ShadeTint", mood.ShadeTint * Tint(grade.Filter));
        shader.Set("LightTint", mood.LightTint * Tint(grade.Filter));
        shader.Set("Vividness", mood.Vividness * grade.Saturation);
        shader.Set("Contrast", mood.Contrast + grade.Contrast - 1);
    }

    private static Vector3 Tint(Color color) => new(color.R, color.G, color.B);
}
