using Korrin.UI;

namespace Korrin.Missions;

/// Holds the view on something, whoever else moves the camera. There is one lock: a second one takes the place of the first.
public interface ICameraLockService
{
    bool IsLocked { get; }

    /// Whether the player runs or looks around just now: then no danger is worth turning his view.
    bool IsPlayerUnderWay { get; }

    /// The type names the camera of the rig that looks. Without anything to follow it finds its own place, for each type another;
    /// the still one then stays where the picture is.
    void LockCamera(Transform lookAt, Transform? follow, CameraType cameraType);

    /// The player's own camera then looks the same way.
    void FreeCamera(bool isResetPlayerCamera);
}

public sealed class CameraLockService(IPlayerProvider playerProvider, ICameraManager cameraManager, IFadePopupService? fade = null)
    : ICameraLockService
{
    /// Metres beyond which the picture cuts.
    private const float Far = 25;

    /// Degrees beyond which it does, too: the camera would whirl round the hero, close before him.
    private const float HalfTurn = 90;

    private IThirdPersonCamera? _camera;
    private CameraType _cameraType;
    private Transform? _lookAt;

    /// The height of the player's camera before the lock.
    private float _height;

    public bool IsLocked { get; private set; }

    public bool IsPlayerUnderWay =>
        playerProvider.Unit is { IsExist: true, State.StickDirection: { HasLength: true } }
        || cameraManager.PlayerCamera is { AxisRotationsInput: { HasLength: true } };

    public void LockCamera(Transform lookAt, Transform? follow, CameraType cameraType)
    {
        if (!IsLocked && cameraManager.PlayerCamera is { } own)
            _height = own.AxisRotations.Y;
        if (IsLocked && (lookAt != _lookAt || cameraType != _cameraType))
            LetGo();
        IsLocked = true;
        _lookAt = lookAt;
        _cameraType = cameraType;
        _camera = CameraFor(cameraType);
        if (_camera?.VirtualCamera is not { } lens)
            return;
        _camera.IsActive = false;
        lens.Priority = AbstractCameraManager.LockPriority;
        if (lens.Find<LockedView>() is { } view)
            view.Begin(lookAt, follow);
        else
            StandStill(lens, lookAt, follow);
        _camera.IsActive = true;
        if (IsFar(lens.Transform.Position) || IsBehind(lookAt.Position - lens.Transform.Position) || IsDark)
            cameraManager.CompleteCurrentBlend();
    }

    public void FreeCamera(bool isResetPlayerCamera)
    {
        if (!IsLocked)
            return;
        var isFar = playerProvider.Unit is { Body: var body } && IsFar(body.Position);
        LetGo();
        if (isFar || IsDark)
            cameraManager.CompleteCurrentBlend();
        if (!isResetPlayerCamera || cameraManager.PlayerCamera is not { } own)
            return;
        cameraManager.ResetCameraPosition(own);
        own.AxisRotations = own.AxisRotations with { Y = _height };
    }

    private void LetGo()
    {
        IsLocked = false;
        _lookAt = null;
        if (_camera?.VirtualCamera is not { IsAlive: true } lens)
            return;
        lens.Priority = 0;
        lens.LookAt = null;
        lens.Follow = null;
        lens.Find<LockedView>()?.End();
        // The still camera may be the player's own just now.
        _camera.IsActive = _camera == cameraManager.PlayerCamera;
    }

    /// The camera that goes with the hero is turned by the player, and can't be held.
    private IThirdPersonCamera? CameraFor(CameraType type) =>
        cameraManager.GetCamera(type) is { VirtualCamera: not null } camera ? camera : cameraManager.GetCamera(CameraType.LockCamera);

    private void StandStill(VirtualCamera lens, Transform lookAt, Transform? follow)
    {
        if ((follow ?? cameraManager.MainCamera?.Transform) is { } place)
            lens.Transform.Position = place.Position;
        lens.Follow = follow;
        lens.LookAt = lookAt;
    }

    /// When it grows light again, the picture stands: nobody has seen where the camera came from.
    private bool IsDark => fade is { IsShown: true };

    /// Whether the camera cuts instead of going there: nobody wants to see so long a way.
    private bool IsFar(Vector3 place) =>
        cameraManager.MainCamera is { } picture && Vector3.Distance(picture.Transform.Position, place) > Far;

    private bool IsBehind(Vector3 view) =>
        cameraManager.MainCamera is { } picture
        && MathF.Abs(float.AngleBetween(picture.Transform.Forward.Heading, view.Heading)) > HalfTurn;
}
