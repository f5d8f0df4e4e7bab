namespace Korrin.Units.Animation;

/// What a unit looks like.
public sealed class Skin : Asset
{
    public SceneObject? Template
    {
        get => field ??= Make?.Invoke();
        init;
    }

    /// Makes the template when somebody first wears it: documents name hundreds, and few are on the streets.
    internal Func<SceneObject>? Make { private get; init; }
    public int SkinIndex { get; init; } = -1;
    public bool HasSkinnedVfx { get; init; }
}
