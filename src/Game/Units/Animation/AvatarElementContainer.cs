namespace Korrin.Units.Animation;

/// The renderers of one part of a skin.
public sealed class AvatarElementContainer
{
    public AvatarMeshElement Type { get; init; }
    public List<Renderer> Elements { get; init; } = [];

    public void Enable(bool enable)
    {
        foreach (var element in Elements) element.SceneObject.IsActive = enable;
    }
}
