namespace Engine.Rendering;

/// Draws scenery at the world's origin, where it was built.
public sealed class SceneryRenderer : Renderer
{
    public Scenery? Scenery { get; set; }

    public override Bounds Bounds => Scenery?.Bounds ?? default;

    internal override void BeginWork()
    {
        base.BeginWork();
        if (Scenery is not null)
            Current.Host.Settings.Renderer?.Prepare(Scenery);
    }

    internal override void Draw(DrawFrame frame, float share)
    {
        if (Scenery is not null)
            frame.Scenery.Add(Scenery);
    }
}
