namespace Korrin.Visuals;

public sealed class VisualLinkData(Ribbon line, VisualLinkConfig config, Transform from, Transform to) : IVisualLinkData
{
    public Ribbon Line => line;
    public VisualLinkConfig Config => config;
    public Transform From => from;
    public Transform To => to;

    /// Seconds that it has grown; shrinking counts them back.
    internal float Grown { get; set; }
    internal bool Shrinks { get; set; }
}
