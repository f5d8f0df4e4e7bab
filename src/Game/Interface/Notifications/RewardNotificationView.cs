using System.Globalization;

namespace Korrin.UI;

/// The reward slides out from below, and back before the toast disappears.
public sealed class RewardNotificationView : ToastView<RewardNotificationViewModel>
{
    private const float RewardPopupActivationOffsetY = -50;

    private Vector2? _rest;

    public required UiGroup RewardWrapper { get; init; }
    public required Label RewardText { get; init; }
    public required SceneObject Cash { get; init; }
    public required Label More { get; init; }

    private UiBox RewardBox => RewardWrapper.Get<UiBox>();

    protected override Tween Play(RewardNotificationViewModel model)
    {
        // Keeps the reward's original place: the toast may be shown again while the reward is still moving.
        RewardBox.Offset = _rest ??= RewardBox.Offset;
        RewardWrapper.Alpha = 0;
        RewardWrapper.SceneObject.IsActive = model.RewardCount != 0 || model.More.Length > 0;
        Cash.IsActive = model.RewardCount != 0;
        More.Transform.Parent!.SceneObject.IsActive = model.More.Length > 0;
        More.Text = model.More;
        RewardText.Text = model.RewardCount.ToString("+000", CultureInfo.InvariantCulture);
        return Tween.InTurn(Fade(1), MoveReward(1, RewardPopupActivationOffsetY));
    }

    protected override Tween Leave() => Tween.InTurn(MoveReward(0, 0), Fade(0));

    private Tween MoveReward(float alpha, float height) =>
        Tween.Together(Tween.Fade(RewardWrapper, alpha, FadeTime), Tween.Slide(RewardBox, _rest!.Value + new Vector2(0, height), FadeTime));
}
