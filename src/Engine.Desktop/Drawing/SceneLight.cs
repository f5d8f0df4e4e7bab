namespace Engine.Desktop.Drawing;

/// The values with which a shader lights a surface in a single pass.
internal sealed class SceneLight(DrawFrame frame, SceneryOnCard scenery, NearShadow near, FootMap feet, MovingLights lights)
{
    private static readonly string[] LampMaps = ["Lamps0", "Lamps1", "Lamps2"];

    public bool IsNight => frame.Air.Mood.Night > 0.1f;

    public void Tell(ShaderProgram shader, in DrawView view)
    {
        var mood = frame.Air.Mood;
        AirValues.Set(shader, frame, view.Eye);
        AirValues.SetFilm(shader, frame);
        shader.Set("ViewProjection", view.ViewProjection);
        shader.Set("InSight", view.InSight);
        shader.Set("Peephole", view.Peephole);
        shader.Set("ReliefArea", scenery.Scenery.MapArea);
        shader.SetTexture("Ground", 0, scenery.Ground.For(mood.ToSun));
        for (var i = 0; i < LampMaps.Length; i++)
            shader.SetTexture(LampMaps[i], i + 1, scenery.LampsFor(view.Eye, i));
        shader.SetTexture("NearMap", 4, near.Map);
        shader.Set("ToNear", near.ToMap);
        shader.SetTexture("Feet", 5, feet.Map);
        shader.Set("ToFeet", feet.ToMap);
        lights.Tell(shader);
    }
}
