namespace Korrin.UI;

/// Shows short texts at a place of the interface, or over a character in the world.
public interface IUiHintService
{
    /// The position is on the canvas, such as that of a button. The text is a term; any other text is shown as it is.
    void Show(Vector3 position, string text);
    void ShowBubbleMessage(Transform transform, LocalizationId messageId, float duration, Vector3 offset);

    /// A remark that makes sense only with its speaker in view: it is shown only while the speaker is in the picture.
    void ShowSmallTalk(Transform transform, LocalizationId messageId, float duration, Vector3 offset);

    /// After a cancellation the bubble disappears at once. With isTold the bubble stays readable wherever the camera goes. With isChat it
    /// is shown only while no wall hides the speaker.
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

/// News about the whole game, shown strictly one after the other.
public interface IUiNotificationService
{
    /// After a cancellation the line disappears early, with its usual animation.
    Task ShowNotificationAsync(string localizationId, CancellationToken cancellationToken, float visibilityDuration);
}
