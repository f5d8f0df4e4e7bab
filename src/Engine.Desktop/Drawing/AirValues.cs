namespace Engine.Desktop.Drawing;

/// Hands the light of the hour to shaders.
internal static class AirValues
{
    public static void Set(ShaderProgram shader, DrawFrame frame, Vector3 eye)
    {
        var mood = frame.Air.Mood;
        shader.Set("Eye", eye);
        shader.Set("ToSun", mood.ToSun);
        shader.Set("SunLight", mood.SunLight);
        shader.Set("SkyTop", mood.SkyTop);
        shader.Set("SkyMiddle", mood.SkyMiddle);
        shader.Set("SkyEdge", mood.SkyEdge);
        shader.Set("SunGlow", mood.SunGlow);
        shader.Set("AmbientSky", mood.AmbientSky);
        shader.Set("AmbientGround", mood.AmbientGround);
        shader.Set("HazeShape", new Vector4(mood.HazeDensity, mood.HazeHeight, mood.HazeBlue, mood.HazeBrightness));
        shader.Set("Night", mood.Night);
        shader.Set("LitShare", mood.LitShare);
        shader.Set("Wet", mood.Wet);
        shader.Set("Time", frame.Time);
    }

    public static void SetFilm(ShaderProgram shader, Mood mood)
    {
        shader.Set("Exposure", mood.Exposure);
        shader.Set("BloomShare", mood.Bloom);
        shader.Set("ShadeTint", mood.ShadeTint);
        shader.Set("LightTint", mood.LightTint);
        shader.Set("Vividness", mood.Vividness);
        shader.Set("Contrast", mood.Contrast);
    }
}
