namespace Korrin.Units.Animation;

/// A camera of a skin: while it is on, no game camera is. A companion has none, and where a wall would be in its way the player's stays.
public sealed class SkillCameraController : SceneComponent
{
    private static readonly Layers Obstacles = Layers.Of("stage", "Environment", "EnvironmentDecor");

    private ICameraManager? _cameraManager;
    private bool _isLive;

    private bool IsForPlayer => Find<IUnit>(In.Parents) is not { Team: UnitTeam.Player } unit || unit.IsPlayer();

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    protected override void OnEnabled()
    {
        _isLive = IsForPlayer && SeesItsUnit();
        if (_isLive)
            _cameraManager?.SetCamera(CameraType.None);
        else
            SceneObject.IsActive = false;
    }

    protected override void OnDisabled()
    {
        if (_isLive)
            _cameraManager?.SetCamera(CameraType.Game);
        _isLive = false;
    }

    private bool SeesItsUnit()
    {
        if (Find<IUnit>(In.Parents) is not { Body: var body })
            return true;
        var way = Transform.Position - body.ColliderCenter;
        return !Physics.Cast(new(body.ColliderCenter, way), way.Length(), Obstacles, out _);
    }
}
