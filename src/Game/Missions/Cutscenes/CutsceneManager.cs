namespace Korrin.Missions;

/// The interaction button skips what is shown.
public sealed class CutsceneManager(Container container) : ICutsceneManager
{
    private const string SkipAction = "Interaction";

    private int _playing;

    public event Action? OnComplete;
    public bool IsPlaying => _playing > 0;

    public async Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle)
    {
        if (cutscene is null) return;
        cutscene.Prepare(container);
        var (isOver, firstFrame) = (false, Clock.Frame);
        cutscene.OnComplete += End;
        _playing++;
        try
        {
            cutscene.Rebind();
            cutscene.Play();
            playHandle?.Invoke();
            // One that never tells its end is ended.
            if (!await Wait.Until(IsOver, cutscene.Duration + 1).Unless(cancellationToken)) return;
            cutscene.Stop();
            OnComplete?.Invoke();
        }
        finally
        {
            _playing--;
            cutscene.OnComplete -= End;
        }

        void End() => isOver = true;

        bool IsOver()
        {
            // The same press may have begun it.
            if (Clock.Frame > firstFrame && Current.Input.Action(SkipAction).IsPressed) (cutscene as AbstractCutscene)?.Skip();
            return isOver;
        }
    }
}
