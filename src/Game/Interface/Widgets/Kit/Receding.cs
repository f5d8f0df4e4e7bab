namespace Korrin.UI;

/// What the hero is at, as far as the interface must know.
public enum HeroPace
{
    Busy,
    Aloft,
    Calm,

    /// Both hands hold something, and no key of the hero's does anything.
    Bound,
}

/// Goes as a whole while nobody needs it. It is there at once when somebody does, for a pointer or a finger, when the focus is on it,
/// and when something on it changes.
public sealed class Receding : SceneComponent
{
    private const float AwaySeconds = 0.25f;
    private const float BackSeconds = 0.1f;

    /// Seconds for which it stays after a change, and between two looks for one.
    private const float NewsSeconds = 3;
    private const float LookSeconds = 0.25f;

    private float _newsLeft;
    private float _untilLook;
    private int _seen;

    public static HeroPace Pace { get; set; }

    /// Whether buttons and amounts that come, go or change bring it back. Skills change with every press.
    public bool TellsNews { get; init; }

    /// Comes back for a while.
    public void Tell() => _newsLeft = NewsSeconds;

    protected override void OnEnabled()
    {
        _seen = CountNews(SceneObject);
        _newsLeft = 0;
    }

    protected override void OnFrame()
    {
        if (TellsNews)
            LookForNews();
        _newsLeft =
            Input.Touches.Length > 0 ? NewsSeconds
            : Pace == HeroPace.Bound ? 0
            : _newsLeft - Clock.RealDelta;
        var group = Get<UiGroup>();
        group.Alpha = float.MoveTowards(group.Alpha, IsNeeded ? 1 : 0, Clock.RealDelta / (IsNeeded ? BackSeconds : AwaySeconds));
    }

    private bool IsNeeded =>
        Pace == HeroPace.Busy
        || _newsLeft > 0
        || !Screen.HidesPointer
        || Ui.Focus is { IsAlive: true } focus && focus.Transform.IsWithin(Transform);

    private void LookForNews()
    {
        _untilLook -= Clock.RealDelta;
        if (_untilLook > 0)
            return;
        _untilLook = LookSeconds;
        var seen = CountNews(SceneObject);
        if (seen != _seen)
            Tell();
        _seen = seen;
    }

    private static int CountNews(SceneObject thing)
    {
        var count = thing.Find<CountingLabel>()?.Value ?? 0;
        foreach (var child in thing.Transform.Children)
            if (child.SceneObject.IsActive)
                count = unchecked(count * 31 + 1 + CountNews(child.SceneObject));
            else
                count = unchecked(count * 31);
        return count;
    }
}
