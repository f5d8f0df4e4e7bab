namespace Korrin.UI;

/// What the hero is at, as far as the interface must know.
public enum HeroPace
{
    Busy,
    Aloft,
    Calm,
}

/// Steps back while nobody needs it. It is there at once when somebody does, when the focus is on it, and when something on it changes.
public sealed class Receding : SceneComponent
{
    private const float AwaySeconds = 0.9f;
    private const float BackSeconds = 0.15f;

    /// Seconds for which it stays after a change, and between two looks for one.
    private const float NewsSeconds = 3;
    private const float LookSeconds = 0.25f;

    private float _newsLeft;
    private float _untilLook;
    private int _seen;

    public static HeroPace Pace { get; set; }

    /// What is left of it, from 0 to 1.
    public float Aloft { get; init; } = 1;
    public float Calm { get; init; } = 1;

    /// Whether buttons and amounts that come, go or change bring it back. Skills change with every press.
    public bool TellsNews { get; init; }

    protected override void OnEnabled()
    {
        _seen = CountNews(SceneObject);
        _newsLeft = 0;
    }

    protected override void OnFrame()
    {
        if (TellsNews)
            LookForNews();
        var group = Get<UiGroup>();
        var wanted = Wanted;
        group.Alpha = float.MoveTowards(group.Alpha, wanted, Clock.RealDelta / (wanted < group.Alpha ? AwaySeconds : BackSeconds));
    }

    private float Wanted =>
        _newsLeft > 0 || Clock.Scale == 0 || Ui.Focus is { IsAlive: true } focus && focus.Transform.IsWithin(Transform)
            ? 1
            : Pace switch
            {
                HeroPace.Aloft => Aloft,
                HeroPace.Calm => Calm,
                _ => 1,
            };

    private void LookForNews()
    {
        _newsLeft -= Clock.RealDelta;
        _untilLook -= Clock.RealDelta;
        if (_untilLook > 0)
            return;
        _untilLook = LookSeconds;
        var seen = CountNews(SceneObject);
        if (seen != _seen)
            _newsLeft = NewsSeconds;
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
