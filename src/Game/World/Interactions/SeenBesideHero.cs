namespace Korrin.World;

/// Turns the picture a little round a hero who stands before this person, so that both have a face: nobody talks to somebody's hat.
public sealed class SeenBesideHero : SceneComponent
{
    /// Metres between the two.
    private const float Near = 4;

    /// Degrees between them as the camera sees them, and how many it turns in a second.
    private const float Apart = 9;
    private const float Pace = 22;

    /// Seconds that the hero stands before, and metres a second that still count as standing.
    private const float Patience = 0.6f;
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
            _standing < Patience
            || _cameraManager.PlayerCamera is not { EnabledInput: true, FreeLookCamera: { Yaw: { Input: 0 } yaw } } camera
        )
            return;
        var toHero = (hero.Body.Position - camera.Position).Flat;
        var toPerson = (Transform.Position - camera.Position).Flat;
        if (toPerson.Length() < toHero.Length() || MathF.Abs(float.AngleBetween(toHero.Heading, toPerson.Heading)) > Apart)
            return;
        yaw.Value -= Pace * Clock.Delta; // who stands at the left of the picture has company at the right
    }
}
