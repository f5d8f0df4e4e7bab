namespace Korrin.Units.Animation;

/// The look of a unit.
public sealed class Skin : Asset
{
    public SceneObject? Template
    {
        get => field ??= Make?.Invoke();
        init;
    }

    /// Creates the template on first use. Documents refer to hundreds of skins, and few of them are in the scene.
    internal Func<SceneObject>? Make { private get; init; }
    public int SkinIndex { get; init; } = -1;
    public bool HasSkinnedVfx { get; init; }
}
