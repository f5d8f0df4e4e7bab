using System.Collections.Concurrent;

namespace Engine.Desktop.Drawing;

/// The tools that both looks draw with.
internal sealed class DrawKit
{
    public readonly ShaderSet Shaders = new();
    public readonly TextureStore Textures = new();
    public readonly FullScreen Screen = new();
    public readonly MovingLights Lights = new();

    /// Errors outside of the drawing itself, for the game's log.
    public readonly ConcurrentQueue<(Exception Error, string Where)> Faults = [];
    public readonly ItemTable Items;
    public readonly FlatTable Flats;

    public DrawKit()
    {
        Items = new(Textures);
        Flats = new(Shaders, Textures);
    }

    public ShaderProgram Use(string fragment, string definitions = "")
    {
        var shader = Shaders.Get("full.vert", fragment, definitions);
        shader.Use();
        return shader;
    }

    /// Smooths a picture's edges and enlarges it to the target's size.
    public void Enlarge(RenderTarget from, RenderTarget between, RenderTarget to, DrawCount count, bool isCut = false, bool isQuick = false)
    {
        var cut = isCut ? "CUT" : "";
        var edge = Use("edge.frag", isQuick ? "SHORT " + cut : cut);
        edge.SetTexture("Image", 0, from.ReadColor);
        Screen.Fill(between, count);
        var grow = Use("grow.frag", cut);
        grow.SetTexture("Image", 0, between.ReadColor);
        Screen.Fill(to, count);
    }
}
