namespace Korrin.UI;

/// Clicks the button on its object or its parents when a key is pressed, as long as no other widget covers the button.
public sealed class KeyClick : SceneComponent
{
    private const float Pushed = 0.6f;
    private const float LetGo = 0.3f;

    private bool _isStickFree;
    private double _restsUntil;

    public required IReadOnlyList<Key> Keys { get; set; }

    /// The direction in which the gamepad's stick clicks the button as well, once for each push.
    public Vector2 Push { get; init; }

    /// Real seconds after its activation in which keys are ignored, so that repeated presses from before do not click a button that the
    /// player has not seen.
    public float Rest { get; init; }

    private Button Button => Get<Button>(In.Parents);

    /// A player who came running still holds the stick: it must be released first.
    protected override void OnEnabled()
    {
        _isStickFree = false;
        _restsUntil = Clock.RealNow + Rest;
    }

    protected override void OnFrame()
    {
        SecondPress.HearNo();
        foreach (var key in Keys)
        {
            if (!Input.IsPressed(key))
                continue;
            if (!IsOpen())
                return;
            Input.Take(key); // otherwise a window that opens now would get the key too
            Button.Click();
            return;
        }
        if (Push != Vector2.Zero && IsPushed() && IsOpen())
            Button.Click();
    }

    private bool IsOpen() => Clock.RealNow >= _restsUntil && Button.CanBeUsed && Get<UiBox>().IsInFront;

    private bool IsPushed()
    {
        var way = Input.Kind == InputKind.Pad ? Vector2.Dot(Input.Action("Move").Direction, Push) : 0;
        var isPushed = _isStickFree && way > Pushed;
        _isStickFree = !isPushed && (_isStickFree || way < LetGo);
        return isPushed;
    }
}
