namespace Korrin.Visuals;

/// Draws glowing lines between things, such as a hero and whom it shields.
public interface IVisualLinkService
{
    IVisualLinkData Spawn(Transform from, Transform to, VisualLinkConfig config);

    /// The link shrinks back before it goes.
    void Despawn(IVisualLinkData link);
}
