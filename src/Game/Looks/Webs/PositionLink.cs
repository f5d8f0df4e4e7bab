namespace Korrin.Visuals;

/// A point that a cutscene can attach to a figure.
public sealed class PositionLink : SceneComponent
{
    public Transform? Anchor { get; set; }
    public Vector3 Position => (Anchor ?? Transform).Position;
}
