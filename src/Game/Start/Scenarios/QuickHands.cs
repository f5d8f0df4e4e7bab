using Korrin.UI;

namespace Korrin.Scenarios;

/// Presses the buttons that a lesson or a quick-time event asks for. To be called in every frame.
public sealed class QuickHands(ScriptedInput player)
{
    private const string HandAction = "Interaction";
    private const string SwingAction = "WebSwing";

    /// Frames between two searches for a button, and for the lesson in swinging.
    private const int ButtonFrames = 12;
    private const int LessonFrames = 90;

    private bool _isHolding;

    public void Update()
    {
        if (Clock.Frame % ButtonFrames != 0)
            return;
        if (
            Clock.Frame % LessonFrames < ButtonFrames
            && Scenes.Find<SwingLessonPopupView>() is { SceneObject.IsActiveInScene: true, ViewModel: { } lesson }
        )
        {
            if (lesson.IsLettingGo.Value)
                player.Release(SwingAction);
            else
                player.Hold(SwingAction);
        }
        var button = Scenes.Find<QTEButtonView>() is { SceneObject.IsActiveInScene: true, ViewModel: { Visibility.Value: >= 1 } model }
            ? model
            : null;
        if (button is { IsActiveTap.Value: true })
            player.Press(HandAction);
        else if (button is { Progress.Value: < 1 })
            Hold(true);
        else
            Hold(false);
    }

    private void Hold(bool isHolding)
    {
        if (isHolding == _isHolding)
            return;
        _isHolding = isHolding;
        if (isHolding)
            player.Hold(HandAction);
        else
            player.Release(HandAction);
    }
}
