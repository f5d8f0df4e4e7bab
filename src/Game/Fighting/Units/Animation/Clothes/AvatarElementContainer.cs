namespace Korrin.Units.Animation;

/// The renderers of one part of a skin.
public sealed class AvatarElementContainer
{
    public AvatarMeshElement Type { get; init; }
    public IReadOnlyList<Renderer> Elements { get; init; } = [];

    public void Enable(bool enable)
    {
        foreach (var element in Elements)
            element.SceneObject.IsActive = enable;
    }

    /// Changes the material of this skin alone.
    public void SetMaterialFloat(NameId name, float value)
    {
        foreach (var element in Elements)
            element.Overrides.Set(name, value);
    }
}
