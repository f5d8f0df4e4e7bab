using Korrin.UI;

namespace Korrin.Missions;

/// Starts a challenge with a countdown: the hero stands at the start, the camera moves behind, and the controls are blocked.
public sealed class ChallengeStart(
    IPlayerProvider playerProvider,
    IWindowProvider windowProvider,
    ICameraManager cameraManager,
    ICameraTurner cameraTurner,
    IInputManager inputManager
)
{
    /// Metres from the hero to the camera, and metres from the ground to the camera.
    private const float Behind = 3;
    private const float Above = 1.5f;

    private readonly ChallengePopupViewModel _popup = windowProvider.GetPopup<ChallengePopupViewModel>(asSingle: true);
    private CameraType? _ownCamera;
    private IUnit? _held;

    public Routine CountDown(Place spot, float seconds, LocalizationId? label)
    {
        if (playerProvider.Unit is not { } player)
            yield break;
        inputManager.ReleaseButtons();
        _held = player;
        player.Body.Transform.Position = spot.Position;
        player.Input.Hold(this);
        player.StandStill();
        player.Body.MoveAnimatorToBody();
        if (label is not null)
        {
            _popup.MakeVisible.Execute();
            _popup.UpdateDetails.Execute(label.ToString()!, 0, 0);
            _popup.IsCountDownEnabled.Value = true;
        }
        // After the countdown, a hero on the ground gets this view back.
        yield return Wait.For(cameraTurner.TurnCameraAsync(spot.Position, spot.Rotation * Vector3.Forward));
        var camera = cameraManager.GetCamera(CameraType.Static);
        _ownCamera = player.HasAttribute(UnitAttributesUtility.InBattle) ? CameraType.Battle : CameraType.Game;
        if (camera is not null)
            cameraManager.SetCamera(CameraType.Static);
        for (var time = 0f; time < seconds; time += Clock.Delta)
        {
            _popup.CountdownText.Value = MathF.Ceiling(seconds - time).ToString("0");
            player.Body.Transform.Rotation = Quaternion.Slerp(player.Body.Transform.Rotation, spot.Rotation, time / seconds);
            if (camera is not null)
                camera.Transform.Place = new(
                    player.Body.Position - player.Body.Forward.Flat * Behind + Vector3.Up * Above,
                    Quaternion.Slerp(camera.Transform.Rotation, spot.Rotation, time / seconds)
                );
            yield return Wait.Frame;
            player.Body.MoveAnimatorToBody();
        }
        player.Body.Transform.Rotation = spot.Rotation;
        Free();
    }

    /// Returns the camera and the controls to the player. The counter is hidden, because the next part shows its own.
    public void Free()
    {
        _popup.IsCountDownEnabled.Value = false;
        if (_held is not null)
            _popup.MakeInvisible.Execute();
        if (_ownCamera is { } own)
            cameraManager.SetCamera(own);
        _ownCamera = null;
        _held?.Input.Release(this);
        _held = null;
    }
}
