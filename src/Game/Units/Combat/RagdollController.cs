namespace Korrin.Units.CoreUnit.Combat;

/// Lets a skin fall like a doll.
public sealed class RagdollController : SceneComponent;
