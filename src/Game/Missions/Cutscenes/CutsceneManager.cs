using Korrin.UI;

namespace Korrin.Missions;

/// Plays cutscenes.
public sealed class CutsceneManager(Container container, IWindowProvider windowProvider) : ICutsceneManager
{
    /// Updates after the end of a cutscene until its objects are hidden and another camera is active.
    private const int Leaving = 2;

    private int _playing;

    public event Action? OnComplete;
    public bool IsPlaying => _playing > 0;

    public async Task PrepareAndPlayCutscene(ICutscene? cutscene, CancellationToken cancellationToken, Action? playHandle)
    {
        if (cutscene is null)
            return;
        cutscene.Prepare(container);
        var isOver = false;
        var isSkipped = false;
        SkipKey? key = null;
        cutscene.OnComplete += End;
        _playing++;
        try
        {
            cutscene.Rebind();
            cutscene.Play();
            playHandle?.Invoke();
            if (Current.Graphics.HoldsPicture && cutscene is AbstractCutscene film)
                await StandUntilSeen(film.Director, cancellationToken);
            key = new(windowProvider, cutscene.Duration);
            // A cutscene that does not report its end is ended after its duration.
            if (!await Wait.Until(IsOver, cutscene.Duration + 1).Unless(cancellationToken))
                return;
            Leave(isSkipped).Forget();
            cutscene.Stop();
            OnComplete?.Invoke();
        }
        catch
        {
            cutscene.Stop();
            OnComplete?.Invoke();
            throw;
        }
        finally
        {
            _playing--;
            key?.Dispose();
            cutscene.OnComplete -= End;
        }

        void End() => isOver = true;

        bool IsOver()
        {
            if (key!.IsPressed() && cutscene is AbstractCutscene film)
            {
                isSkipped = true;
                film.Skip();
            }
            return isOver && Clock.Scale > 0; // the game pauses for a question at the end, which cannot be skipped
        }
    }

    /// On a first start it takes a while to create all figures. The opening cutscene waits, so that it does not run behind the loading
    /// picture.
    private static async Task StandUntilSeen(TimelinePlayer film, CancellationToken cancellationToken)
    {
        var speed = film.Speed;
        film.Speed = 0;
        await Wait.While(() => Current.Graphics.HoldsPicture).Unless(cancellationToken);
        film.Speed = speed;
    }

    /// Keeps the last picture on the screen until the player's camera is active: otherwise the last shot of a skipped cutscene, or its
    /// empty set, would be visible for a moment.
    private static async Task Leave(bool isSkipped)
    {
        Current.Graphics.HoldsPicture = true;
        await Wait.Frames(Leaving);
        if (isSkipped)
            Current.Graphics.MainCamera?.Find<CameraRig>()?.Cut();
        Current.Graphics.HoldsPicture = false;
    }
}
