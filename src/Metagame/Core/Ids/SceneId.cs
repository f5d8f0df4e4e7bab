namespace Korrin.Common.Metagame.Core;

/// A scene.
public sealed class SceneId(string? value = "") : StringEntityId<SceneId>(value)
{
    /// Whether both name the same scene. An id without a value equals no other.
    public override bool Equals(SceneId? other) => Value is not null && this == other;
}
