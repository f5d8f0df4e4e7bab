namespace Korrin.Session;

/// Turns the camera round the corner of a house when a hero who runs on its walls turns that corner. From its old place the camera would
/// look through the house, and the hero would seem to run on nothing. Input from the player always stops it.
public sealed class CornerView : SceneComponent
{
    /// Degrees between the view and the direction into the wall: beyond the first the camera is behind the wall, the second is the angle to
    /// which it moves, and beyond the third it moves behind the running hero.
    private const float Behind = 90;
    private const float Along = 76;
    private const float Outwards = 130;
    private const float LeastTurn = 1;

    /// Degrees a second.
    private const float LeastSpeed = 30;
    private const float SpeedPerDegree = 7;

    private IPlayerProvider? _playerProvider;
    private Vector3 _wall;
    private bool _isFollowing;

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnLateFrame()
    {
        if (
            _playerProvider?.Unit is not { IsExist: true, State.IsWallRunning: true, Body: var body }
            || Get<ICameraManager>().PlayerCamera is not { FreeLookCamera: not null } camera
        )
        {
            _wall = Vector3.Zero;
            _isFollowing = false;
            return;
        }
        // A hero who runs on a wall faces it.
        var wall = body.Forward.Flat;
        var turns = _wall.HasLength && Vector3.Angle(_wall, wall) > LeastTurn;
        _wall = wall;
        _isFollowing =
            camera.AxisRotationsInput.IsZero()
            && (_isFollowing || turns && MathF.Abs(float.AngleBetween(wall.Heading, camera.AxisRotations.X)) > Behind);
        if (_isFollowing)
            Follow(camera, body.Velocity.Flat);
    }

    private void Follow(IThirdPersonCamera camera, Vector3 run)
    {
        var now = camera.AxisRotations;
        var away = float.AngleBetween(_wall.Heading, now.X);
        if (MathF.Abs(away) <= Along)
        {
            _isFollowing = false;
            return;
        }
        var side = MathF.Abs(away) > Outwards && run.HasLength ? float.AngleBetween(_wall.Heading, run.Heading) : away;
        var turn = float.AngleBetween(now.X, _wall.Heading + MathF.CopySign(Along, side));
        var step = MathF.Min(MathF.Abs(turn), (LeastSpeed + SpeedPerDegree * MathF.Abs(turn)) * Clock.Delta);
        camera.AxisRotations = now with { X = now.X + MathF.CopySign(step, turn) };
    }
}
