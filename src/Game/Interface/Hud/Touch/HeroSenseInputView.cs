/*
 * Drives the look of the hero sense button: its ink, a repeating pulse with a few vibrations, and
 * a short dip when the sense is used. Pulse and dip share one tween field, so starting the dip
 * ends the pulse. PlayAnimation records whether the pulse is wanted, and Refresh uses that record
 * to restore it when the button is shown or enabled again. Vibrations are only announced through
 * OnPlayHaptic.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

/// The button of the hero sense, which finds interesting things nearby.
public sealed class HeroSenseInputView : SceneComponent
{
    private const int HapticPlayCount = 2;
    private const float BeatSeconds = 0.6f;
    private const float NodSeconds = 0.12f;
    private Tween _animation;
    /// <summary>
    /// Whether the pulse is wanted, which is not the same as running: the tween also stops when the
    /// component is disabled.
    /// </summary>
    private bool _isAnimationPlay;
    private int _hapticPlayCounter;

    public required ButtonFace MainIcon { get; init; }
    public Color ActiveBackrgoundColor { get; init; } = Theme.Panel;
    public Color DisabledBackrgoundColor { get; init; } = Theme.Raised;
    public required Button Button { get; init; }
    public AnimatedImage? AnimatedImage { get; init; }
    public event Action? OnPlayHaptic;

    [JsonIgnore]
    public bool IsActive
    {
        get;
        set
        {
            field = value;
            MainIcon.Ink = value ? DisabledBackrgoundColor : ActiveBackrgoundColor;
        }
    }

    public bool IsVisible
    {
        set
        {
            // Comes before Refresh, because Play starts nothing on an object that is not working.
            SceneObject.IsActive = value;
            AnimatedImage?.IsEnabled = value;
            Refresh();
        }
    }

    public void PlayAnimation(bool play)
    {
        // Only the change from off to on is told; repeated calls with true are not.
        if (play && !_isAnimationPlay)
            Find<Receding>()?.Tell();
        _isAnimationPlay = play;
        if (play)
            Play();
        else
            ResetAnimation();
    }

    /// Plays the button's reaction to a use of the hero sense, whichever key started it.
    public void Nod()
    {
        if (!IsWorking)
            return;
        // Stops the pulse and returns to full size, so the dip starts from scale 1. It also clears
        // the vibration count.
        ResetAnimation();
        _animation = Tween.InTurn(Tween.Scale(Transform, new(0.85f), NodSeconds), Tween.Scale(Transform, Vector3.One, NodSeconds));
    }

    /// Limits the vibrations until the animation has been reset.
    public void PlayHaptic()
    {
        // Play calls this at the start of each round of 2 × 0.6 s, so the button vibrates at 0 s
        // and 1.2 s and then pulses silently.
        if (_hapticPlayCounter >= HapticPlayCount)
            return;
        _hapticPlayCounter++;
        OnPlayHaptic?.Invoke();
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => _animation.Stop();

    private void Refresh()
    {
        if (!IsActive)
            return;
        Play();
        // When no pulse is wanted, the tween just started is stopped and the button is left at
        // rest.
        if (!_isAnimationPlay)
            ResetAnimation();
    }

    private void Play()
    {
        // A running tween is left alone, so repeated calls do not restart the beat. A dip counts
        // as running too.
        if (_animation.IsRunning || !IsWorking)
            return;
        _animation = Tween
            .InTurn(
                Tween.Call(PlayHaptic),
                Tween.Scale(Transform, new(1.12f), BeatSeconds),
                Tween.Scale(Transform, Vector3.One, BeatSeconds)
            )
            .Repeat();
    }

    private void ResetAnimation()
    {
        _hapticPlayCounter = 0;
        _animation.Stop();
        // Stopping can leave the button at any size between two beats, so the scale is set by
        // hand.
        Transform.LocalScale = Vector3.One;
    }
}
