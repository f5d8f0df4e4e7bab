namespace Korrin.Visuals;

/// Sits in the saddle, or on a broom, from the first moment on.
public sealed class Rider : SceneComponent
{
    protected override void OnStarted() => Get<Animator>().Set("IsMounted", true);
}
