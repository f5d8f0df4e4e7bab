namespace Korrin.Visuals;

/// Draws glowing lines between units, such as a hero and the friends that he shields.
public interface IVisualLinkService
{
    IVisualLinkData Spawn(Transform from, Transform to, VisualLinkConfig config);

    /// The link shrinks back before it goes.
    void Despawn(IVisualLinkData link);
}
