namespace Korrin.UI;

/// A switch. It shows the toggle on its object, or the state that was set.
public sealed class SwitchFace : ControlFace
{
    private const float SlideSeconds = 0.1f;

    private Toggle? _toggle;
    private bool _value;
    private float _knob;

    public bool Value
    {
        get => _toggle?.Value ?? _value;
        set => Change(ref _value, value);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _toggle = Find<Toggle>();
        _knob = Value ? 1 : 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var wanted = Value ? 1 : 0;
        if (_knob == wanted)
            return;
        _knob = float.MoveTowards(_knob, wanted, Clock.RealDelta / SlideSeconds);
        Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        if (Shine > 0)
            Glow(pen, area, AccentInk with { A = 0.5f * Shine }, 10);
        pen.Shape(Edged(area, Color.Blend(Theme.Raised, IsDisabled ? Theme.Faint : AccentInk, _knob)));
        var half = area.Size.X / 2;
        pen.Shape(Slab(area.TakeLeft(half).Move(half * _knob, 0).Shrink(7), Theme.Paper, 4));
        var sign = (Value ? area.TakeLeft(half) : area.TakeRight(half)).Center;
        pen.Icon(Value ? "check" : "close", sign, 22, Value ? Theme.Night : Theme.Mist, null, 1.4f);
    }
}
