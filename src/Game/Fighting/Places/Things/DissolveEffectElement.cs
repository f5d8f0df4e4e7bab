/*
 * Fades an object and its children by raising a material value on their renderers each frame, then
 * destroys the object or switches it off. Restore stops a running fade and sets the value back to
 * 0, but leaves it to the caller to switch the object on.
 */
namespace Korrin.World;

/// Dissolves its object with all children.
public sealed class DissolveEffectElement : SceneComponent
{
    private static readonly NameId DissolveValue = "_DissolveValue";

    private readonly CoroutineContainer _dissolving = new();

    /// Seconds.
    public float DissolveTime { get; init; } = 2;

    /// Whether the thing is destroyed afterwards; else it is only switched off.
    public bool IsDestroyAfterDissolve { get; init; } = true;

    public void StartDissolve()
    {
        // A second call during a fade is ignored, so the fade does not start over.
        if (!_dissolving.IsPlaying)
            _dissolving.Start(Dissolve());
    }

    /// Shows the object whole again.
    public void Restore()
    {
        _dissolving.Stop();
        Show(0);
    }

    protected override void OnGone() => _dissolving.Stop();

    private Routine Dissolve()
    {
        foreach (var particles in FindAll<ParticleEffect>(In.Children))
            particles.Stop();
        // With a DissolveTime of 2, the value after half a second is 0.25. At 0 the loop is
        // skipped and the object goes at once.
        for (var timer = 0f; timer < DissolveTime && this.IsAlive; timer += Clock.Delta)
        {
            Show(timer / DissolveTime);
            yield return Wait.Frame;
        }
        // The loop also ends when the component is gone, and then its object must be left alone.
        if (!this.IsAlive)
            yield break;
        if (IsDestroyAfterDissolve)
            SceneObject.Destroy();
        else
            SceneObject.IsActive = false;
    }

    private void Show(float dissolved)
    {
        foreach (var renderer in FindAll<Renderer>(In.Children))
            renderer.Overrides.Set(DissolveValue, dissolved);
    }
}
