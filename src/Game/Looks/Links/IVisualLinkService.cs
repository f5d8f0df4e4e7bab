namespace Korrin.Visuals;

/// Draws glowing lines between things, such as a hero and whom it shields.
public interface IVisualLinkService
{
    IVisualLinkData Spawn(Transform from, Transform to, VisualLinkConfig config);

    /// It shrinks back first.
    void Despawn(IVisualLinkData link);
}
