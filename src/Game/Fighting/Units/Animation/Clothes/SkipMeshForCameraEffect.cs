namespace Korrin.Units.Animation;

/// Marks renderers that shields and highlights ignore, such as the trail behind a hand.
public sealed class SkipMeshForCameraEffect : SceneComponent;
