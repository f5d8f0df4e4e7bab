namespace Korrin.UI;

/// Clicks the button on its object, or the one that this is a part of, with keys, as long as nothing covers it.
public sealed class KeyClick : SceneComponent
{
    private const float Pushed = 0.6f;
    private const float LetGo = 0.3f;

    private bool _isStickFree;
    private double _restsUntil;

    public required IReadOnlyList<Key> Keys { get; set; }

    /// Where a pad's stick is pushed to click it too, once for each push.
    public Vector2 Push { get; init; }

    /// Real seconds after it has come up in which it hears nothing: whoever taps on from before takes nothing unseen.
    public float Rest { get; init; }

    private Button Button => Get<Button>(In.Parents);

    /// Whoever came running still holds the stick.
    protected override void OnEnabled()
    {
        _isStickFree = false;
        _restsUntil = Clock.RealNow + Rest;
    }

    protected override void OnFrame()
    {
        foreach (var key in Keys)
        {
            if (!Input.IsPressed(key))
                continue;
            if (!IsOpen())
                return;
            Input.Take(key); // else what comes up now would hear it too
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
