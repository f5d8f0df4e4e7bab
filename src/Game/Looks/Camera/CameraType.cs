namespace Korrin.Camera;

/// The situations for which the camera is set up. Nothing in the game switches to LevelComplete and CarChaseLock; the developers' panel
/// can.
public enum CameraType
{
    /// Shows the hero's face.
    Lobby = 0,
    Game = 1,
    GameClimb = 2,
    LevelComplete = 3,

    /// A skill has a camera of its own, and those of the rig are off.
    None = 4,
    Air = 5,
    WebSwing = 6,

    /// Stays where it was put.
    Static = 7,
    Battle = 8,

    /// Shows the hero from the side.
    Camera2D = 9,
    CutsceneCamera = 10,
    WallHanging = 11,
    GroundedAccelerated = 12,
    CarChaseLock = 13,
    Gliding = 14,

    /// Looks at a target that other code has chosen, usually past the hero.
    LockCamera = 15,

    /// Shows from the side both the hero and a target that other code has chosen.
    LockCameraSide = 16,
    DialogCamera = 17,

    /// For a hero who drives a car from its roof.
    CarCamera = 18,
    Indoor = 19,
    Mount = 20,
    FlyMount = 21,

    /// Shows the hero from behind, beside the middle of the picture.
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
