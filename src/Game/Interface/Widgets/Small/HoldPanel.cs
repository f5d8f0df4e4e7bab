/*
 * Turns presses and releases of a pointer area into one observable flag, IsHold.
 */
using R3;

namespace Korrin.UI;

/// Knows whether the panel is being held down.
public sealed class HoldPanel : SceneComponent
{
    public UiGroup? CanvasGroup { get; init; }
    public ReactiveProperty<bool> IsHold { get; } = new();

    public void SetActive(bool isActive) => CanvasGroup?.SetActive(isActive);

    protected override void OnCreated()
    {
        var area = GetOrAdd<PointerArea>();
        area.Pressed += _ => IsHold.Value = true;
        area.Released += _ => IsHold.Value = false;
    }

    /// <summary>
    /// Ends the hold even if no release arrives, so the flag can't stay true on a disabled panel.
    /// </summary>
    protected override void OnDisabled() => IsHold.Value = false;
}
