namespace DefaultUtils;

/// Moves several things within one duration. Each starts at its share of it and goes from 0 to 1 until the end.
public sealed class ParallelUiTween(float duration, params (float Start, Action<float>? Act)[] lerpSet) : IUITween
{
    public Task PlayAsync(CancellationToken token, bool ignoreTimeScale) =>
        FrameTaskExtensions.LerpAsync(duration, Lerp, ignoreTimeScale, token);

    public void Lerp(float lerp)
    {
        foreach (var (start, act) in lerpSet)
            if (lerp >= start)
                act?.Invoke(start < 1 ? (lerp - start) / (1 - start) : 1);
    }
}
