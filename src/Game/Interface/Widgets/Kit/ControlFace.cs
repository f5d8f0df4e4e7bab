namespace Korrin.UI;

/// The face of a button, toggle or slider on the same object: it rises under the pointer, and when pressed it sinks and springs back.
public abstract class ControlFace : DrawnWidget
{
    protected const float Lip = 8;

    private const float HoverLift = 3;
    private const float PressDepth = 6;

    /// The spring's stiffness and damping: it overshoots by about 4 %.
    private const float Stiffness = 55;
    private const float Damping = 0.72f;
    private const float ShineSeconds = 0.09f;
    private const int StepsInFrame = 4;

    private UiControl? _control;
    private float _speed;
    private bool _isHeard;

    protected WidgetState State { get; private set; }
    protected bool IsDisabled => State == WidgetState.Disabled;

    /// Units above the face's resting place.
    protected float Lift { get; private set; }

    /// How brightly the face shines because of the pointer or the focus, from 0 to 1.
    protected float Shine { get; private set; }

    private float RestingLift =>
        State switch
        {
            WidgetState.Hovered => HoverLift,
            WidgetState.Pressed => -PressDepth,
            _ => 0,
        };
    private float RestingShine => State == WidgetState.Hovered ? 1 : 0;

    /// The area of the face at its present height.
    protected Rect Raise(Rect area) => area.Move(Lift * Theme.Slant, Lift);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _control = Find<UiControl>();
        if (_control is null)
            return;
        _control.StateChanged += Follow;
        ListenToUse(_control);
        State = _control.State;
        Lift = RestingLift;
        Shine = RestingShine;
        _speed = 0;
        Redraw();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_control is not null)
            _control.StateChanged -= Follow;
    }

    protected override void OnFrame()
    {
        var lift = RestingLift;
        var shine = RestingShine;
        if (Lift == lift && Shine == shine && _speed == 0)
            return;
        Shine = float.MoveTowards(Shine, shine, Clock.RealDelta / ShineSeconds);
        var step = Clock.RealDelta / StepsInFrame;
        for (var i = 0; i < StepsInFrame; i++)
        {
            _speed += (Stiffness * Stiffness * (lift - Lift) - 2 * Damping * Stiffness * _speed) * step;
            Lift += _speed * step;
        }
        if (MathF.Abs(Lift - lift) < 0.05f && MathF.Abs(_speed) < 1)
        {
            Lift = lift;
            _speed = 0;
        }
        Redraw();
    }

    /// Subscribes only once: a face never changes its control.
    private void ListenToUse(UiControl control)
    {
        if (_isHeard)
            return;
        _isHeard = true;
        if (control is Button button && Find<PlayClickSoundOnButtonClick>() is null)
            button.Clicked += static () => GlobalAudioPlayer.PlaySFX("menuClick");
        // The sound is played only for changes by the player: values also change by themselves.
        else if (control is Toggle toggle)
            toggle.Changed += _ => PlayInHand("Toggle");
        else if (control is Slider slider)
            slider.Changed += _ => PlayInHand("SliderTick");
    }

    private void PlayInHand(string sound)
    {
        if (State is WidgetState.Pressed or WidgetState.Hovered)
            GlobalAudioPlayer.PlaySFX(sound);
    }

    private void Follow(WidgetState state)
    {
        if (state == WidgetState.Hovered && State == WidgetState.Ready)
            GlobalAudioPlayer.PlaySFX("Hover");
        State = state;
        Redraw();
    }
}
