namespace Korrin.Visuals;

/// A point that a cutscene can hang on somebody.
public sealed class PositionLink : SceneComponent
{
    public Transform? Anchor { get; set; }
    public Vector3 Position => (Anchor ?? Transform).Position;
}
