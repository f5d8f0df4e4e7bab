namespace Korrin.Common.Metagame.Core;

/// A scene.
public sealed class SceneId(string? value = "") : StringEntityId<SceneId>(value)
{
    /// No scene is the same as no other.
    public override bool Equals(SceneId? other) => Value is not null && this == other;
}
