namespace Korrin.Cheats;

/// Shows the hero's speed, the camera's field of view and the rules that move the camera at present: as numbers and bars, and the speed of
/// the last seconds as a line.
public sealed class UnitInfoDrawer : SceneComponent
{
    private const float Noticed = 0.5f;
    private const int Remembered = 150; // frames

    private readonly Queue<float> _speeds = [];
    private IPlayerProvider _playerProvider = null!;
    private ICameraManager _cameraManager = null!;
    private float _speed = -1;
    private float _fov = -1;

    public required Label PlayerSpeedLabel { get; init; }
    public required Label PlayerFOVLabel { get; init; }
    public required Label CameraRulesLabel { get; init; }
    public required ValueBar SpeedProgress { get; init; }
    public required ValueBar FovProgress { get; init; }
    public required UiLine SpeedLine { get; init; }
    public float MinFov { get; init; } = 50;
    public float MaxFov { get; init; } = 90;

    /// Metres a second.
    public float MaxSpeed { get; init; } = 50;

    public void Construct(IPlayerProvider playerProvider, ICameraManager cameraManager) =>
        (_playerProvider, _cameraManager) = (playerProvider, cameraManager);

    protected override void OnFrame()
    {
        if (_playerProvider.Unit is not { IsExist: true } player || Graphics.MainCamera is not { } camera)
            return;
        // On the ground a body is always pressed down.
        var speed = (player.Body.IsGrounded ? player.Body.HorizontalVelocity : player.Body.Velocity).Length();
        var fov = camera.FieldOfView;
        _speeds.Enqueue((speed / MaxSpeed).Clamped01);
        if (_speeds.Count > Remembered)
            _speeds.Dequeue();
        SpeedLine.Points = [.. _speeds.Select((share, i) => new Vector2(i / (Remembered - 1f), share))];
        CameraRulesLabel.Text = $"Camera: {string.Join(", ", _cameraManager.PlayerCamera?.VirtualCamera?.ClearView?.AtWork ?? [])}";
        if (MathF.Abs(speed - _speed) < Noticed && MathF.Abs(fov - _fov) < Noticed)
            return;
        _speed = speed;
        _fov = fov;
        PlayerSpeedLabel.Text = $"Speed: {(int)speed}";
        PlayerFOVLabel.Text = $"FOV: {(int)fov}";
        SpeedProgress.Value = speed / MaxSpeed;
        FovProgress.Value = float.Share(MinFov, MaxFov, fov);
    }
}
