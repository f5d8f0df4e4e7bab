namespace Korrin.UI;

/// Fades in, stays and fades out, also while a lesson has paused the game. A new notice starts from the beginning.
public sealed class NoticePanel : SceneComponent
{
    private readonly CoroutineContainer _reveal = new();

    public required UiGroup Group { get; init; }
    public float RevealDuration { get; init; } = 0.25f;
    public float HideDuration { get; init; } = 0.5f;

    /// Shows the panel fully for this many seconds.
    public void Reveal(float duration) => _reveal.Start(Run(duration));

    /// Hides the panel early.
    public void Conceal()
    {
        if (Group.SceneObject.IsActive)
            _reveal.Start(Fade());
    }

    protected override void OnGone() => _reveal.Stop();

    private Routine Run(float duration)
    {
        Group.Alpha = 0;
        Group.SceneObject.IsActive = true;
        yield return Wait.For(CoroutineExtention.StartLerp(RevealDuration, progress => Group.Alpha = progress, null, useRealtime: true));
        for (var seen = 0f; seen < duration; seen += Clock.Delta > 0 ? Clock.RealDelta : 0)
            yield return Wait.Frame;
        yield return Wait.For(Fade());
    }

    private Routine Fade()
    {
        var shown = Group.Alpha;
        yield return Wait.For(
            CoroutineExtention.StartLerp(HideDuration, progress => Group.Alpha = shown * (1 - progress), null, useRealtime: true)
        );
        Group.SceneObject.IsActive = false;
    }
}
