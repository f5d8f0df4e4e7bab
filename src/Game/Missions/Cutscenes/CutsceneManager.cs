using Korrin.UI;

namespace Korrin.Missions;

/// Plays cutscenes. The interaction button skips what is shown; the screen says so for a while.
public sealed class CutsceneManager(Container container, IWindowProvider windowProvider) : ICutsceneManager
{
    private const string SkipAction = "Interaction";

    /// Seconds for which the key is shown, also while the world waits, and from which on it pays to press it.
    private const float Told = 4;
    private const float Long = 5;

    /// Seconds from one press to the next of somebody who still taps for what was before.
    private const float Hurry = 0.4f;

    /// Seconds at the beginning in which a press was meant for whoever stands there: many a film begins as one runs up to somebody.
    private const float Surprise = 1.5f;

    /// Updates after which whoever showed a cutscene has put it away, and another camera sees.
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
        var began = Clock.RealNow;
        var lastPress = began;
        var isTold = false;
        var isSkipped = false;
        cutscene.OnComplete += End;
        _playing++;
        try
        {
            cutscene.Rebind();
            cutscene.Play();
            playHandle?.Invoke();
            if (Current.Graphics.HoldsPicture && cutscene is AbstractCutscene film)
            {
                await StandUntilSeen(film.Director, cancellationToken);
                began = Clock.RealNow;
            }
            Tell(cutscene.Duration >= Long);
            // A cutscene that never tells its end is ended.
            if (!await Wait.Until(IsOver, cutscene.Duration + 1).Unless(cancellationToken))
                return;
            Leave(isSkipped).Forget();
            cutscene.Stop();
            OnComplete?.Invoke();
        }
        finally
        {
            _playing--;
            Tell(false);
            cutscene.OnComplete -= End;
        }

        void End() => isOver = true;

        void Tell(bool isShown)
        {
            if (isTold == isShown)
                return;
            isTold = isShown;
            var key = windowProvider.GetPopup<SkipPopupViewModel>(asSingle: true);
            (isShown ? key.Show : key.Hide).Execute(null);
        }

        bool IsOver()
        {
            if (Clock.RealNow > began + Told)
                Tell(false);
            if (Current.Input.Action(SkipAction).IsPressed)
            {
                if (Clock.RealNow > Math.Max(lastPress + Hurry, began + Surprise) && cutscene is AbstractCutscene film)
                {
                    isSkipped = true;
                    film.Skip();
                }
                lastPress = Clock.RealNow;
            }
            return isOver;
        }
    }

    /// A first start takes a while to make everybody: the opening does not run behind the loading picture meanwhile.
    private static async Task StandUntilSeen(TimelinePlayer film, CancellationToken cancellationToken)
    {
        var speed = film.Speed;
        film.Speed = 0;
        await Wait.While(() => Current.Graphics.HoldsPicture).Unless(cancellationToken);
        film.Speed = speed;
    }

    /// What was seen last stays until the player's camera sees again: no last shot that was skipped, and no stage without its cast.
    private static async Task Leave(bool isSkipped)
    {
        Current.Graphics.HoldsPicture = true;
        await Wait.Frames(Leaving);
        if (isSkipped)
            Current.Graphics.MainCamera?.Find<CameraRig>()?.Cut();
        Current.Graphics.HoldsPicture = false;
    }
}
