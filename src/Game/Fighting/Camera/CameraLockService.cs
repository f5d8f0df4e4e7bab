using Korrin.UI;

namespace Korrin.Missions;

/// Locks the view on an object, with priority over all other cameras. There is one lock: a new one replaces the old one.
public interface ICameraLockService
{
    bool IsLocked { get; }

    /// Whether the player is running or turning the camera. Callers then leave the player's view alone.
    bool IsPlayerUnderWay { get; }

    /// The type chooses the camera. Without a transform to follow, the camera finds its own place, which depends on the type; a still
    /// camera stays where the main camera is.
    void LockCamera(Transform lookAt, Transform? follow, CameraType cameraType);

    /// With isResetPlayerCamera the player's own camera takes over the direction of the locked view. With lookAt only a lock on this object
    /// is ended: another one may have replaced it.
    void FreeCamera(bool isResetPlayerCamera, Transform? lookAt = null);
}

public sealed class CameraLockService(IPlayerProvider playerProvider, ICameraManager cameraManager, IFadePopupService? fade = null)
    : ICameraLockService
{
    /// Metres from the main camera beyond which the view cuts instead of blending.
    private const float Far = 25;

    /// Degrees beyond which the view cuts as well: a blend would whirl closely round the hero.
    private const float QuarterTurn = 90;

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

    public void FreeCamera(bool isResetPlayerCamera, Transform? lookAt = null)
    {
        if (!IsLocked || lookAt is not null && lookAt != _lookAt)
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
        // The locked camera may be the player's own camera.
        _camera.IsActive = _camera == cameraManager.PlayerCamera;
    }

    /// The player turns the camera that follows the hero, so it cannot be locked. The lock camera is used instead.
    private IThirdPersonCamera? CameraFor(CameraType type) =>
        cameraManager.GetCamera(type) is { VirtualCamera: not null } camera ? camera : cameraManager.GetCamera(CameraType.LockCamera);

    private void StandStill(VirtualCamera lens, Transform lookAt, Transform? follow)
    {
        if ((follow ?? cameraManager.MainCamera?.Transform) is { } place)
            lens.Transform.Position = place.Position;
        lens.Follow = follow;
        lens.LookAt = lookAt;
    }

    /// Behind a black screen the camera cuts, so that it stands still when the picture returns.
    private bool IsDark => fade is { IsShown: true };

    /// Whether the camera cuts instead of blending: over such a distance a blend takes too long.
    private bool IsFar(Vector3 place) =>
        cameraManager.MainCamera is { } picture && Vector3.Distance(picture.Transform.Position, place) > Far;

    private bool IsBehind(Vector3 view) =>
        cameraManager.MainCamera is { } picture
        && MathF.Abs(float.AngleBetween(picture.Transform.Forward.Heading, view.Heading)) > QuarterTurn;
}
