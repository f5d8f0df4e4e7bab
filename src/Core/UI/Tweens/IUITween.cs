namespace DefaultUtils;

/// One step of a timeline.
public interface IUITween
{
    Task PlayAsync(CancellationToken token, bool ignoreTimeScale);
}
