namespace Korrin.Units.Animation;

/// Marks what shields and highlights leave out.
public sealed class SkipMeshForCameraEffect : SceneComponent;
