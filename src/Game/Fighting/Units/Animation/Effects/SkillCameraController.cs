namespace Korrin.Units.Animation;

/// A camera on a skin. While it is on, the game's cameras are off. It does not come on for companions, for figures that are only displayed,
/// or when a wall is in its way. It goes off when another animation replaces the one that has switched it on.
public sealed class SkillCameraController : SceneComponent
{
    private static readonly Layers Obstacles = Layers.Of("stage", "Environment", "EnvironmentDecor");

    /// Seconds without the animation after which the camera is switched off. Shorter gaps occur between two parts of the animation.
    private const float LongestGapSeconds = 0.1f;

    private ICameraManager? _cameraManager;
    private NameId _animation;
    private double _lastSeen;
    private bool _isLive;

    private NameId Animation => Find<Animator>(In.Parents)?.Acting ?? default;

    private bool IsForPlayer => Find<IUnit>(In.Parents) is { Team: not UnitTeam.Neutral };

    public void Construct(ICameraManager cameraManager) => _cameraManager = cameraManager;

    protected override void OnEnabled()
    {
        _isLive = IsForPlayer && SeesItsUnit();
        if (_isLive)
            _cameraManager?.SetCamera(CameraType.None);
        else
            SceneObject.IsActive = false;
        _animation = Animation;
        _lastSeen = Clock.Now;
    }

    protected override void OnLateFrame()
    {
        if (Animation == _animation)
            _lastSeen = Clock.Now;
        if (Clock.Now - _lastSeen <= LongestGapSeconds)
            return;
        SceneObject.IsActive = false;
        _cameraManager?.CompleteCurrentBlend();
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
