/*
 * Keeps one chosen camera in front by raising its lens to the lock priority. A game camera type
 * means that nothing is held.
 */
namespace Korrin.Cheats;

/// Holds the picture on one camera of the rig, whichever the game would choose.
public sealed class CameraViewCheatOptions(ICameraManager cameraManager) : LiveCheatOptions
{
    [CheatOption(CheatCategory.Camera, "Look Through", 7)]
    public CameraType LookThrough
    {
        get;
        set
        {
            // The old camera is released before the field is overwritten, as its type would be
            // lost afterwards. Choosing the same camera again releases it and then holds it.
            Hold(field, isHeld: false);
            Hold(field = value, isHeld: true);
        }
    } = CameraType.Game;

    private void Hold(CameraType type, bool isHeld)
    {
        if (type.IsGame() || cameraManager.GetCamera(type) is not { VirtualCamera: { } lens } camera)
            return;
        lens.Priority = isHeld ? AbstractCameraManager.LockPriority : 0;
        // Releasing must not switch off the camera that the player is using.
        camera.IsActive = isHeld || camera == cameraManager.PlayerCamera;
    }
}
