namespace Engine.Desktop.Drawing;

/// Draws everything over the solid world: transparent things, sparks and trails, marks of highlights.
internal static unsafe class OverScene
{
    /// Draws onto the bound target, which must contain the solid world's depth.
    public static void Draw(DrawKit kit, DrawFrame frame, DrawView view, SceneLight light, string definitions, int height, DrawCount count)
    {
        var seen = new Frustum(view.ViewProjection);
        Gl.Enable(GlName.Blend);
        Gl.DepthMask(0);
        Gl.DepthFunc(GlName.LessOrEqual); // equal too, because some effects lie exactly on a body's surface
        kit.Items.DrawBlended(
            new(kit.Shaders, "meshlight.frag", definitions + "BLENDED", seen, view.Sees, shader => light.Tell(shader, view))
            {
                Way = new(view.Eye, view.InSight),
            },
            view.Eye,
            count
        );
        Gl.DepthFunc(GlName.Less);
        kit.Flats.Draw(frame, view, kit.Items, definitions, height, shader => light.Tell(shader, view), count);
        DrawMarks(kit, view, seen, definitions, frame.Air.Mood.Exposure, count);
        Gl.DepthMask(1);
        Gl.Disable(GlName.Blend);
    }

    private static void DrawMarks(DrawKit kit, DrawView view, in Frustum seen, string definitions, float exposure, DrawCount count)
    {
        Gl.BlendFunc(GlName.SourceAlpha, GlName.OneMinusSourceAlpha);
        var flat = new DrawPass(kit.Shaders, "mark.frag", definitions + " WALLS", seen, view.Sees, Tell);
        Gl.DepthFunc(GlName.Greater);
        kit.Items.DrawMarks(
            flat,
            mark => mark.ThroughWalls,
            (shader, mark) => shader.Set("MarkColor", Color(mark.ThroughWallsColor, mark.ThroughWalls * 0.6f)),
            count
        );
        Gl.DepthFunc(GlName.Less);

        Gl.FrontFace(GlName.CounterClockwise);
        kit.Items.DrawMarks(
            new(kit.Shaders, "mark.frag", definitions + " SWELL", seen, view.Sees, Tell)
            {
                Way = new(view.Eye, view.InSight), // leaves out the outlines of bodies that are left out
            },
            mark => mark.HasOutline ? mark.Outline : 0,
            (shader, mark) =>
            {
                shader.Set("MarkColor", Color(mark.OutlineColor, mark.Outline));
                shader.Set("Swell", mark.OutlineWidth);
            },
            count
        );
        Gl.FrontFace(GlName.Clockwise);

        void Tell(ShaderProgram shader)
        {
            shader.Set("ViewProjection", view.ViewProjection);
            shader.Set("Exposure", exposure);
            shader.Set("Eye", view.Eye);
            shader.Set("InSight", view.InSight);
        }
    }

    private static Vector4 Color(Color color, float strength) => new(color.R, color.G, color.B, color.A * strength);
}
