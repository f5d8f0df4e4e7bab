namespace Korrin.UI;

/// For actions that cannot be undone: the first press asks, a second one soon afterwards confirms. Moving to another widget cancels the
/// question.
public sealed class SecondPress(Button button, Action<bool> showQuestion)
{
    /// Real seconds.
    private const float DoubtSeconds = 4;

    private double _askedUntil;

    private bool IsAsking => _askedUntil > 0;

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
        if (IsAsking && (Clock.RealNow > _askedUntil || Ui.Focus is { } focus && focus != button.SceneObject))
            Ask(false);
    }

    private void Ask(bool isAsking)
    {
        _askedUntil = isAsking ? Clock.RealNow + DoubtSeconds : 0;
        showQuestion(isAsking);
    }
}
