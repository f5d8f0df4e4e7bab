namespace Engine.Desktop.Drawing;

/// Runs shaders for every pixel of a target.
internal sealed unsafe class FullScreen
{
    private readonly uint _nothing = Gl.New(Gl.GenVertexArrays);

    public void Fill(RenderTarget target, DrawCount count)
    {
        target.Begin();
        Gl.Disable(GlName.DepthTest);
        Fill(count);
        Gl.Enable(GlName.DepthTest);
    }

    /// Runs the present shader for every pixel. Depth test and blending stay unchanged.
    public void Fill(DrawCount count) => DrawWithoutMesh(1, count);

    /// Draws triangles without a mesh: the vertex shader works out the corners from their numbers.
    public void DrawWithoutMesh(int triangles, DrawCount count)
    {
        Gl.Disable(GlName.CullFace);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(GlName.Triangles, 0, triangles * 3);
        Gl.Enable(GlName.CullFace);
        count.Add(triangles);
    }
}
