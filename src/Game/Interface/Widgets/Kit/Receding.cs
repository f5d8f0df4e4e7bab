namespace Korrin.UI;

/// The hero's situation, as far as the interface depends on it.
public enum HeroPace
{
    /// The hero is in a fight, or the player has just used a key other than those for travelling.
    Busy,

    /// The hero is in the air.
    Aloft,

    /// The hero is on the ground, and the player has pressed nothing but keys for travelling for a while.
    Calm,

    /// The hero's hands are busy, and none of the hero's keys has an effect.
    Bound,
}

/// Fades out while the player does not need it. It is visible while the hero is busy, while the pointer is shown, after a touch, while it
/// has the focus, and for a while after one of its parts has changed.
public sealed class Receding : SceneComponent
{
    private const float AwaySeconds = 0.25f;
    private const float BackSeconds = 0.1f;

    /// Seconds for which it stays visible after a change, and seconds between two checks for changes.
    private const float NewsSeconds = 3;
    private const float LookSeconds = 0.25f;

    private float _newsLeft;
    private float _untilLook;
    private int _seen;

    public static HeroPace Pace { get; set; }

    /// Whether it fades in when buttons or amounts on it appear, disappear or change. Skill buttons change with every press and should not
    /// set it.
    public bool TellsNews { get; init; }

    /// Fades in for a while.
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
