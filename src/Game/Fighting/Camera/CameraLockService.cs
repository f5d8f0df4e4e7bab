namespace Korrin.Missions;

/// Holds the view on something, whoever else moves the camera. There is one lock: a second one takes the place of the first.
public interface ICameraLockService
{
    bool IsLocked { get; }

    /// Follows the player when nothing else is given to follow.
    void LockCamera(Transform lookAt, Transform? follow, CameraType cameraType);

    /// The player's own camera then looks the same way.
    void FreeCamera(bool isResetPlayerCamera);
}

public sealed class CameraLockService(IPlayerProvider playerProvider, ICameraManager cameraManager) : ICameraLockService
{
    private const int LockPriority = 1000;

    /// Metres beyond which the picture cuts.
    private const float Far = 25;

    private VirtualCamera? _camera;

    /// The height of the player's camera before the lock.
    private float _height;

    public bool IsLocked => _camera is { IsAlive: true, SceneObject.IsActive: true };

    public void LockCamera(Transform lookAt, Transform? follow, CameraType cameraType)
    {
        if (!IsLocked && cameraManager.PlayerCamera is { } own)
            _height = own.AxisRotations.Y;
        var camera = Camera;
        camera.SceneObject.IsActive = false;
        camera.LookAt = camera.Get<LockedView>().Begin(lookAt, follow);
        camera.SceneObject.IsActive = true;
        if (IsFar(camera.Transform.Position))
            cameraManager.CompleteCurrentBlend();
    }

    public void FreeCamera(bool isResetPlayerCamera)
    {
        if (!IsLocked)
            return;
        var isFar = playerProvider.Unit is { Body: var body } && IsFar(body.Position);
        Camera.SceneObject.IsActive = false;
        if (isFar)
            cameraManager.CompleteCurrentBlend();
        if (!isResetPlayerCamera || cameraManager.PlayerCamera is not { } own)
            return;
        cameraManager.ResetCameraPosition(own);
        own.AxisRotations = own.AxisRotations with { Y = _height };
    }

    /// Whether the camera cuts instead of going there: nobody wants to see so long a way.
    private bool IsFar(Vector3 place) =>
        cameraManager.MainCamera is { } picture && Vector3.Distance(picture.Transform.Position, place) > Far;

    private VirtualCamera Camera
    {
        get
        {
            if (_camera is { IsAlive: true } made)
                return made;
            var holder = new SceneObject("CameraLock") { IsActive = false };
            holder.KeepAcrossScenes();
            holder.Add(new LockedView { PlayerProvider = playerProvider });
            return _camera = holder.Add(new VirtualCamera { Priority = LockPriority, FieldOfView = 55 });
        }
    }
}
