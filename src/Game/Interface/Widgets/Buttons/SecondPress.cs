namespace Korrin.UI;

/// For actions that cannot be undone: the first press asks, a second one soon afterwards confirms. "Back" answers with no, and so does
/// moving to another widget.
public sealed class SecondPress(Button button, Action<bool> showQuestion)
{
    /// Real seconds.
    private const float DoubtSeconds = 4;

    /// The last one that has asked.
    private static SecondPress? _last;

    private double _askedUntil;

    private bool IsAsking => _askedUntil > 0;

    private bool CanBeAnswered => IsAsking && button is { IsAlive: true, CanBeUsed: true };

    /// Answers the open question with no if the player presses "Back". Whatever else the key does must call this first.
    public static void HearNo()
    {
        if (_last is not { CanBeAnswered: true })
            return;
        foreach (var binding in Input.Action("Back").Bindings)
            if (Input.IsPressed(binding.Key))
            {
                Input.Take(binding.Key);
                _last.Forget();
            }
    }

    /// True when this press confirms the action.
    public bool Press()
    {
        var isSure = IsAsking;
        Ask(!isSure);
        return isSure;
    }

    public void Forget()
    {
        if (IsAsking)
            Ask(false);
    }

    /// Call it every frame, so that the question times out.
    public void Update()
    {
        HearNo();
        if (IsAsking && (Clock.RealNow > _askedUntil || Ui.Focus is { } focus && focus != button.SceneObject))
            Ask(false);
    }

    private void Ask(bool isAsking)
    {
        _askedUntil = isAsking ? Clock.RealNow + DoubtSeconds : 0;
        if (isAsking)
            _last = this;
        showQuestion(isAsking);
    }
}
