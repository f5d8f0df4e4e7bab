/*
 * Drives a single orbit camera and acts as both the camera manager and the player's camera, so a
 * request for any camera type yields this same object. Initialize builds the rig with the orbit
 * beneath it and waits for the player to spawn, which sets the target and the starting yaw. From
 * then on, Tick adds the look input to yaw and pitch.
 */
using R3;

namespace Korrin.Camera;

/// Until there are cameras for every way to move: one that circles the hero as the player turns it.
public sealed class PendingCameraManager(IUnitFactory unitFactory) : ICameraManager, IThirdPersonCamera, IRotationInput, IDevelopmentSettings, INeedInitialize, ITick
{
    private static readonly Vector2 Speed = new(0.15f, 0.0015f);

    private readonly ReactiveProperty<bool> _isTurned = new();
    private InputAction _look = null!;
    private CameraRig _rig = null!;
    private OrbitCamera _orbit = null!;

    public IThirdPersonCamera PlayerCamera => this;
    public SceneCamera MainCamera => _rig.Camera;
    public bool IsControlledByJoystick => false;
    /// <summary>
    /// Built from the yaw alone, so looking up or down doesn't shorten it. The pattern matches in
    /// all cases and serves only to name the turned vector.
    /// </summary>
    public Vector2 Forward => Vector3.Forward.Turned(_orbit.Yaw.Value) is var ahead ? new(ahead.X, ahead.Z) : default;
    public ReadOnlyReactiveProperty<bool> IsScreenTouched => _isTurned;
    public float UnitsSpeed => 0;

    public void Initialize()
    {
        _look = Input.Action("Look");
        var camera = new SceneObject("Camera");
        camera.KeepAcrossScenes();
        camera.Add(new SceneCamera { FieldOfView = 60, Near = 0.2f, Far = 9000 });
        _rig = camera.Add(new CameraRig());
        _orbit = new SceneObject("Orbit", camera.Transform).Add(new OrbitCamera { Top = new(6, 3), Middle = new(2.2f, 5), Bottom = new(0.3f, 3), Offset = Vector3.Up * 1.2f });
        unitFactory.OnSpawnPlayer += Follow;
    }

    public void Tick()
    {
        // Before Initialize there is neither an action to read nor an orbit to turn.
        if (_look is null) return;
        _orbit.Yaw.Value += _look.Direction.X * Speed.X;
        // Subtracted, so a positive input lowers the pitch. An input of 10 changes the yaw by 1.5
        // but the pitch by only 0.015.
        _orbit.Pitch.Value -= _look.Direction.Y * Speed.Y;
    }

    public IThirdPersonCamera GetCamera(CameraType cameraType) => this;
    public void SetCamera(CameraType cameraType) { }
    public void ResetCameraPosition(IThirdPersonCamera? camera) => _rig.Cut();
    public void CompleteCurrentBlend() => _rig.Cut();
    public void Shake(float intensity) { }
    public void Shake(ShakeCameraSettings config) { }

    private void Follow(IUnit player)
    {
        _orbit.Follow = _orbit.LookAt = player.Body.Transform;
        _orbit.Yaw.Value = player.Body.Transform.Rotation.ToAngles().Y;
        // Comes after the target and yaw are set, so that the jump ends at the new hero.
        _orbit.Snap();
        _rig.Cut();
    }
}
