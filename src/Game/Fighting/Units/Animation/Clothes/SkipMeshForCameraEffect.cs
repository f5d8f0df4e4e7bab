namespace Korrin.Units.Animation;

/// Marks what shields and highlights leave out, such as the air behind a hand.
public sealed class SkipMeshForCameraEffect : SceneComponent;
