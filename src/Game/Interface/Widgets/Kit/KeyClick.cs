namespace Korrin.UI;

/// Clicks the button on its object with keys, as long as nothing covers it.
public sealed class KeyClick : SceneComponent
{
    public required IReadOnlyList<Key> Keys { get; set; }

    protected override void OnFrame()
    {
        foreach (var key in Keys)
        {
            if (!Input.IsPressed(key))
                continue;
            if (Get<Button>() is not { CanBeUsed: true } button || !Get<UiBox>().IsInFront)
                return;
            Input.Take(key); // else what comes up now would hear it too
            button.Click();
            return;
        }
    }
}
