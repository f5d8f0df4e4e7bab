namespace Korrin.Units.Animation;

/// What a unit looks like.
public sealed class Skin : Asset
{
    public SceneObject? Template { get; init; }
    public int SkinIndex { get; init; } = -1;
    public bool HasSkinnedVfx { get; init; }
}
