namespace Korrin.Session;

/// Goes round a house after a hero who runs along its walls: from behind the last wall it would look out of the house, and he would run on
/// nothing. The player's hand always wins.
public sealed class CornerView : SceneComponent
{
    /// Degrees from the way into the wall to the look: from where on it is behind that wall, where it goes instead, and from where on it comes
    /// round behind his run.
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
        // Who runs on a wall faces it.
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
