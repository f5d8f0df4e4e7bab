namespace Korrin.UI;

/// Short texts: at a place of the interface, or over somebody in the world.
public interface IUiHintService
{
    /// The position is on the canvas, such as that of a button; the text is a term.
    void Show(Vector3 position, string text);
    void ShowBubbleMessage(Transform transform, LocalizationId messageId, float duration, Vector3 offset);

    /// A remark that is nothing without who makes it: it is read only while they are in the picture.
    void ShowSmallTalk(Transform transform, LocalizationId messageId, float duration, Vector3 offset);

    /// Cancelled, the bubble goes at once. What is told can be read wherever the camera is meanwhile, chat only while no wall hides the speaker.
    Task ShowBubbleMessageAsync(
        Transform transform,
        LocalizationId messageId,
        float duration,
        Vector3 offset,
        CancellationToken cancellationToken = default,
        bool isTold = false,
        bool isChat = false
    );
}

/// News that concern the whole game, strictly one after the other.
public interface IUiNotificationService
{
    /// A line that is cancelled goes early, in the way it would have gone later.
    Task ShowNotificationAsync(string localizationId, CancellationToken cancellationToken, float visibilityDuration);
}
