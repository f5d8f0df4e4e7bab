namespace Korrin.World;

/// Turns the camera a little around a hero who stands in front of this person, so that the hero does not cover them.
public sealed class SeenBesideHero : SceneComponent
{
    /// Metres between the hero and the person.
    private const float Near = 4;

    /// Degrees between the two as seen by the camera, and the degrees by which it turns in a second.
    private const float Apart = 9;
    private const float Pace = 22;

    /// Seconds for which the hero has to stand there, and the speed in metres a second that still counts as standing.
    private const float StandingSeconds = 0.6f;
    private const float Still = 0.3f;

    private IPlayerProvider _playerProvider = null!;
    private ICameraManager _cameraManager = null!;
    private float _standing;

    public void Construct(IPlayerProvider playerProvider, ICameraManager cameraManager)
    {
        _playerProvider = playerProvider;
        _cameraManager = cameraManager;
    }

    protected override void OnFrame()
    {
        if (_playerProvider is not { IsUnitExist: true, Unit: { } hero } || _playerProvider.IsPlayerFar(Transform.Position, Near))
            return;
        _standing = hero.Body.Velocity.Flat.Length() < Still && !hero.State.InBattle.CurrentValue ? _standing + Clock.Delta : 0;
        if (
            _standing < StandingSeconds
            || _cameraManager.PlayerCamera is not { EnabledInput: true, FreeLookCamera: { Yaw: { Input: 0 } yaw } } camera
        )
            return;
        var toHero = (hero.Body.Position - camera.Position).Flat;
        var toPerson = (Transform.Position - camera.Position).Flat;
        if (toPerson.Length() < toHero.Length() || MathF.Abs(float.AngleBetween(toHero.Heading, toPerson.Heading)) > Apart)
            return;
        yaw.Value -= Pace * Clock.Delta; // the hero stands on the left of the picture, so the person should be on the right
    }
}
