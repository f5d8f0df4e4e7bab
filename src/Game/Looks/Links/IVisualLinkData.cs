namespace Korrin.Visuals;

/// One link that is shown.
public interface IVisualLinkData
{
    Ribbon Line { get; }
    VisualLinkConfig Config { get; }
    Transform From { get; }
    Transform To { get; }
}
