namespace Korrin.Camera;

/// What the camera is set up for.
public enum CameraType
{
    Lobby = 0,
    Game = 1,
    GameClimb = 2,
    LevelComplete = 3,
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

    /// Looks down on a fight from above, for heroes who hover over it.
    HoverBattle = 23,
}

public static class CameraTypeExtensions
{
    /// True for the types that share the game's own camera.
    public static bool IsGame(this CameraType type) =>
        type
            is CameraType.Game
                or CameraType.GameClimb
                or CameraType.Air
                or CameraType.WebSwing
                or CameraType.Battle
                or CameraType.WallHanging
                or CameraType.GroundedAccelerated
                or CameraType.Gliding
                or CameraType.Indoor
                or CameraType.Mount
                or CameraType.FlyMount
                or CameraType.HoverBattle;

    /// True for the types that stay where a scene puts them, instead of following the hero.
    public static bool IsLed(this CameraType type) =>
        type
            is CameraType.Static
                or CameraType.CutsceneCamera
                or CameraType.LockCamera
                or CameraType.LockCameraSide
                or CameraType.DialogCamera
                or CameraType.CarChaseLock;
}
