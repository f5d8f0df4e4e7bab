namespace Engine.Desktop.Drawing;

/// Draws materials over the finished picture. The material's shader is the name of a fragment shader file.
internal sealed unsafe class ScreenPasses(DrawKit kit)
{
    private readonly HashSet<string> _broken = [];

    /// Draws the materials. `depth` is the solid world's depth texture, from which shaders work out places.
    public void Draw(DrawFrame frame, in DrawView view, RenderTarget target, uint depth, DrawCount count)
    {
        foreach (var pass in frame.Passes)
        {
            if (pass is not ScreenPass { IsOn: true, Material: { } material } || _broken.Contains(material.Shader))
                continue;
            try
            {
                Draw(material, frame, view, target, depth, count);
            }
            catch (Exception error) when (error is InvalidOperationException or FileNotFoundException)
            {
                _broken.Add(material.Shader);
                kit.Faults.Enqueue((error, pass.Name));
            }
        }
    }

    private void Draw(Material material, DrawFrame frame, in DrawView view, RenderTarget target, uint depth, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        var shader = kit.Use(material.Shader + ".frag");
        shader.SetTexture("Depth", 0, depth);
        shader.Set("ToWorld", toWorld);
        shader.Set("Eye", view.Eye);
        shader.Set("Time", frame.Time);
        shader.Set("Aspect", target.Width / (float)target.Height);
        shader.Set(frame.Globals, kit.Textures, 1);
        shader.Set(material.Values, kit.Textures, 4);
        Gl.Enable(GlName.Blend);
        Gl.BlendFunc(GlName.SourceAlpha, GlName.OneMinusSourceAlpha);
        kit.Screen.Fill(target, count);
        Gl.Disable(GlName.Blend);
    }
}
