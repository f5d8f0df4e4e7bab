/*
 * Lists the camera setups under fixed numbers, so a new one can be added without shifting the
 * others.
 */
namespace Korrin.Camera;

/// What the camera is set up for.
public enum CameraType
{
    Lobby = 0,
    Game = 1,
    GameClimb = 2,
    LevelComplete = 3,
    /// <summary>
    /// Not the default: an unset value is 0, which is Lobby.
    /// </summary>
    None = 4,
    Air = 5,
    WebSwing = 6,
    Static = 7,
    Battle = 8,
    Camera2D = 9,
    CutsceneCamera = 10,
    WallHanging = 11,
    GroundedAccelerated = 12,
    CarChaseLock = 13,
    Gliding = 14,
    LockCamera = 15,
    LockCameraSide = 16,
    DialogCamera = 17,
    CarCamera = 18,
    Indoor = 19,
    Mount = 20,
    FlyMount = 21,
    Framing = 22,
}
