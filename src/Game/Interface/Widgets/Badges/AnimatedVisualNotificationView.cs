/*
 * Adds a clip to the badge, played while the sum is above 0.
 */
namespace Korrin.UI;

/// An animation that runs while the sum is not 0.
public sealed class AnimatedVisualNotificationView : AbstractVisualNotificationView
{
    public List<VisualNotificationKeySelector> Selectors { get; init; } = [];
    public ClipPlayer? Animation { get; init; }

    protected override IReadOnlyList<string> Keys => [.. Selectors.Select(selector => selector.Value)];

    protected override void OnValueUpdate(int count)
    {
        // Comes first, because it switches the object on or off before the clip is played or
        // stopped.
        base.OnValueUpdate(count);
        if (Sum() > 0)
            Animation?.Play();
        else
            Animation?.Stop();
    }

    protected override void OnEnabled()
    {
        if (Animation is null)
            return;
        // The clip may have been left midway, so it starts from a known pose.
        Animation.Show(0);
        Animation.Transform.LocalRotation = Quaternion.Identity;
        if (Sum() > 0)
            Animation.Play();
    }
}
