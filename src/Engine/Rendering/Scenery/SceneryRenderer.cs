namespace Engine.Rendering;

/// Draws scenery as it was built: at the world's origin.
public sealed class SceneryRenderer : Renderer
{
    public Scenery? Scenery { get; set; }
}
