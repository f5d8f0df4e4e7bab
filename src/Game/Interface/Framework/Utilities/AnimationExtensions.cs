namespace Korrin.UI;

public static class AnimationExtensions
{
    /// Plays a clip in real time, also while the game is paused. A clip that loops never completes.
    public static Routine PlayUnscaled(this ClipPlayer animation, string? clipName = null, Action? onComplete = null)
    {
        var clip = clipName is null ? animation.Clips[0] : animation.Clips.First(known => known.Name == clipName);
        for (var elapsed = Clock.RealDelta; ; elapsed += Clock.RealDelta)
        {
            animation.Show(MathF.Min(1, elapsed / clip.Length), clipName);
            if (elapsed >= clip.Length)
            {
                if (!clip.Loops)
                    break;
                elapsed = 0;
            }
            yield return Wait.Frame;
        }
        yield return Wait.Frame;
        onComplete?.Invoke();
    }
}
