namespace Korrin.Camera;

/// One camera goes with the hero in all situations. Its orbits, view and offset follow the situation and the hero's speed.
public sealed class SingleCameraManager : AbstractCameraManager
{
    private const float LeastSteering = 0.001f;

    /// Seconds in which the distance that the camera is ahead of the hero adapts to a new velocity.
    private const float LeadSeconds = 0.45f;

    /// Seconds until the camera moves to new orbits at full speed. A short leap between two threads hardly moves it.
    private const float SettleSeconds = 0.8f;

    /// Metres a second. Below this speed along the ground the camera does not turn behind the hero.
    private const float LeastSpeedToFollow = 2.5f;

    /// Metres above the hero's feet and ahead of the hero where the wall must go on for the camera to stay below the hero; and how much
    /// faster the camera rises at the end of the wall, for each metre that it is too low.
    private const float WallAbove = 5;
    private const float WallAhead = 7;
    private const float CrestHaste = 1.6f;

    /// Seconds in which a wall that hides the hero becomes transparent.
    private const float PeepholeSeconds = 0.08f;

    private readonly Elbowroom _elbowroom = new();
    private SingleCameraConfig? _config;
    private IThirdPersonCamera? _camera;
    private IThirdPersonCameraConfig? _currentOrbits;
    private IThirdPersonCameraConfig? _targetOrbits;
    private float _currentFOV;

    /// The speed that the camera has adapted to, as a share of the situation's full speed.
    private float _speedShare;
    private float _situationSeconds;
    private float _targetAxisRotationY;
    private Vector3 _currentDamping;
    private Vector3 _targetDamping;
    private Vector3 _currentOffset;
    private Vector3 _lead;
    private Vector3 _leadSpeed;
    private Vector3? _offsetOverride;
    private bool _isAxisRotationYTransitionActive;
    private bool _isTiltedForHover;
    private bool _isUnderWay;
    private IPlayerProvider _playerProvider = null!;
    private ICameraCheatOptions _cheatOptions = null!;
    private IReadOnlyDictionary<CameraType, SingleCameraConfig> _configSet = null!;

    /// How fast the picture changes with the situation, in each second: metres of the orbits, degrees of view, seconds of damping, and
    /// metres of the offset.
    public float SetOrbitsSpeed { get; init; } = 3;
    public float SetFOVSpeed { get; init; } = 20;
    public float SetDampingSpeed { get; init; } = 1;
    public float SetOffsetSpeed { get; init; } = 3;
    public required CameraRig CameraBrain { get; init; }

    public override SceneCamera MainCamera => CameraBrain.Camera;

    public void Construct(IPlayerProvider playerProvider, IDefaultCameraConfiguration configuration, ICameraCheatOptions cheatOptions)
    {
        _playerProvider = playerProvider;
        _configSet = configuration.DefaultConfig;
        _cheatOptions = cheatOptions;
    }

    public override IThirdPersonCamera? GetCamera(CameraType type)
    {
        if (type.IsGame())
            type = CameraType.Game;
        foreach (var container in CameraContainers.InTurn())
            if (container.CameraType == type)
                return container.Camera;
        return null;
    }

    public override void SetPhysicalCameraEnabled(bool enable) => MainCamera.IsOn = enable;

    public override void SetCamera(CameraType nextCameraType)
    {
        var previous = CurrentCamera;
        if (nextCameraType == previous)
            return;
        if (previous == CameraType.CutsceneCamera && nextCameraType.IsGame())
            return; // for example when a hero lands during a cutscene
        if (nextCameraType.IsGame())
        {
            CurrentCamera = nextCameraType;
            _camera = GetCamera(CameraType.Game);
            UpdateConfigurations(nextCameraType);
            SetCameraRecenteringTime();
            StartAxisRotationYTransition(previous, nextCameraType);
            if (previous.IsGame())
                return;
        }
        else
        {
            _isAxisRotationYTransitionActive = false;
            if (nextCameraType is CameraType.Static or CameraType.CutsceneCamera)
            {
                _camera = GetCamera(nextCameraType);
                UpdateConfigurations(nextCameraType);
            }
        }

        _camera?.SetFOV(nextCameraType == CameraType.CutsceneCamera && _config is { } own ? own.GetFov(0) : _currentFOV);
        TrySetNextCameraPosition(nextCameraType, previous);
        SetActiveCamera(nextCameraType);
        if (!nextCameraType.IsGame())
            return;
        _camera!.IsActive = true;
        // After leaving a car, the player keeps looking in the car's direction.
        if (previous != CameraType.CarCamera)
            return;
        _camera.SetLookDirection(MainCamera.Transform.Forward.Flat, isForce: true);
        CompleteCurrentBlend();
    }

    public override void SetCameraDamping(CameraType camera, Vector3 damping, bool setImmediately)
    {
        if (camera != CameraType.Game)
            return;
        _targetDamping = damping;
        if (setImmediately)
            _currentDamping = damping;
    }

    public override void CompleteCurrentBlend()
    {
        if (!CameraBrain.IsBlending)
            CutNext().Forget();
        CameraBrain.Cut();

        async Task CutNext()
        {
            await Wait.Frame;
            if (CameraBrain.IsAlive)
                CameraBrain.Cut();
        }
    }

    public override void SetCurrentFOV(float fov) => _currentFOV = fov;

    public override void SetCameraOffsetOverride(Vector3 offset) => _offsetOverride = offset;

    public override void ClearCameraOffsetOverride() => _offsetOverride = null;

    public override void UpdateCameraConfigs(IReadOnlyDictionary<CameraType, SingleCameraConfig> configs)
    {
        _configSet = configs;
        UpdateConfigurations(CurrentCamera);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CameraBrain.Switched += ActivateCamera;
        SetCamera(CameraType.Static);
        _currentDamping = _targetDamping = GetCamera(CameraType.Game)!.Damping;
    }

    protected override void OnEnabled() => _cheatOptions.Changed += SetCameraRecenteringTime;

    protected override void OnDisabled() => _cheatOptions.Changed -= SetCameraRecenteringTime;

    /// The camera moves after the hero, so that nothing lags a frame.
    protected override void OnLateFrame()
    {
        if (!CurrentCamera.IsGame())
            MainCamera.InSight = CurrentCamera == CameraType.CarCamera ? HeroInSight : null;
        if (CurrentTarget is null || _camera is null || _currentOrbits is null || _config is null)
            return;
        if (!CurrentCamera.IsGame() && CurrentCamera != CameraType.Static)
            return;

        var delta = Clock.Delta;
        var velocity = HeroVelocity;
        if (_isUnderWay != (IsHeroOnWall ? velocity : velocity.Flat).Length() > LeastSpeedToFollow)
        {
            _isUnderWay ^= true;
            SetCameraRecenteringTime();
        }
        // On a wall run the upward speed does not count, so that the hero is seen from below at any speed.
        var speed = Math.Max(Vector3.Dot(IsHeroOnWall ? velocity.Flat : velocity, _camera.Transform.Forward), 0) / _config.MaxMovementSpeed;
        // A great change of speed is followed faster than a small one.
        var haste = 1 + _config.TransitionAccelerationCurve.At(MathF.Abs(speed.Clamped01 - _speedShare));
        _speedShare = float.MoveTowards(_speedShare, speed.Clamped01, haste * _config.TransitionAccelerationSpeed * delta);

        _situationSeconds += delta;
        var pace = haste * (_situationSeconds / SettleSeconds).Clamped01 * delta;

        _currentFOV = float.MoveTowards(_currentFOV, _config.GetFov(_speedShare), haste * SetFOVSpeed * delta);
        _currentDamping = Vector3.MoveTowards(_currentDamping, _targetDamping, haste * SetDampingSpeed * delta);
        FollowOrbits(_config, _currentOrbits, pace, delta);
        _currentOffset = Vector3.MoveTowards(_currentOffset, _offsetOverride ?? _config.CameraOffset, SetOffsetSpeed * pace);
        var (aside, back) =
            _offsetOverride is not null ? (0, 0)
            : _isUnderWay ? (_config.Aside * _speedShare, _config.StepBack)
            : (_config.RestAside, _config.StepBack);
        var room = _elbowroom.Follow(
            CurrentTarget.Position,
            _camera.Transform.Forward.Flat,
            _currentOrbits.MiddleOrbit.Radius,
            aside,
            back,
            _isUnderWay
        );
        _lead = Vector3.Smooth(
            _lead,
            (velocity * _config.LeadSeconds).ClampMagnitude(0, _config.MaxLead),
            ref _leadSpeed,
            LeadSeconds,
            delta
        );

        if (CurrentCamera.IsGame())
        {
            _camera.Damping = _currentDamping;
            _camera.SetConfig(_currentOrbits);
            _camera.FreeLookCamera?.Lead = _lead;
        }
        UpdateAxisRotationY(haste * haste * SetOrbitsSpeed * delta);
        _camera.SetFOV(_currentFOV);
        _camera.SetOffset(_currentOffset + room);
        if (IsViewHeld)
            LookAlong(_camera);
        MainCamera.InSight = IsHeroFollowed || IsLeavingHero ? HeroInSight : null;
        MainCamera.Peephole = float.MoveTowards(MainCamera.Peephole, IsHeroBehindWall ? 1 : 0, delta / PeepholeSeconds);
    }

    /// The middle of the hero's figure, for which objects in front become transparent; null when that effect is off.
    private Vector3? HeroInSight =>
        _playerProvider is { IsUnitExist: true, Unit.Body: var body } && Graphics.Globals.GetFloat(GlobalShaderVariables.DitherEffect) > 0
            ? body.ColliderCenter + PentRoofs.WayOut(body)
            : null;

    private bool IsHeroBehindWall =>
        MainCamera is { InSight: { } hero, Transform.Position: var eye }
        && _camera!.FreeLookCamera?.ClearView is { } view
        && Physics.Cast(new(eye, hero - eye), Vector3.Distance(eye, hero), view.Obstacles, out _);

    /// On a wall the camera rises over the edge together with the hero, not later through the eaves.
    private void FollowOrbits(SingleCameraConfig config, IThirdPersonCameraConfig orbits, float pace, float delta)
    {
        var looksUp = config.OrbitsConfigSlow.MiddleOrbit.Height < 0;
        var below = MathF.Max(-orbits.MiddleOrbit.Height, 0);
        var crests = (looksUp || below > 0) && !IsBelowWall;
        var speed = crests && looksUp ? 1 : _speedShare;
        ThirdPersonCameraUtility.Lerp(_targetOrbits!, config.OrbitsConfigSlow, config.OrbitsConfigFast, speed);
        if (crests)
            pace = MathF.Max(pace, (1 + below * CrestHaste) * delta);
        ThirdPersonCameraUtility.MoveTowards(orbits, _targetOrbits!, SetOrbitsSpeed * pace);
    }

    private bool IsBelowWall =>
        _playerProvider is { IsUnitExist: true, Unit: { } hero }
        && !hero.Body.IsGrounded
        && Physics.Cast(
            new(hero.Body.Position + Vector3.Up * WallAbove, _camera!.Transform.Forward.Flat),
            WallAhead,
            hero.Movement.Settings.NotFlyableLayer,
            out _
        );

    /// Whether this camera shows the hero. Only then do objects that hide the hero become transparent. A cutscene may use its own camera;
    /// close-ups belong to the rig.
    private bool IsHeroFollowed =>
        CurrentCamera.IsGame()
        && (
            CameraBrain.Live is not { } live
            || live == _camera!.FreeLookCamera
            || live == _camera.VirtualCamera
            || live.Transform.Parent == Transform
            || live.Find<LockedView>() is { FollowsPlayer: true }
        );

    /// Whether a blend away from the hero has just begun. The camera may still be inside a car that was made transparent for it.
    private bool IsLeavingHero => MainCamera.InSight is not null && CameraBrain.BlendLeft > 0.5f;

    /// Whether the view is locked on a target while the player can go on running.
    private bool IsViewHeld =>
        CurrentCamera.IsGame() && CameraBrain.Live is { Priority: LockPriority } live && live.Find<LockedView>() is { FollowsPlayer: true };

    /// Turns the player's camera to the direction of the locked view, and ignores the player's input for it.
    private void LookAlong(IThirdPersonCamera camera)
    {
        camera.AxisRotationsInput = Vector2.Zero;
        camera.AxisRotations = camera.AxisRotations with { X = MainCamera.Transform.Forward.Heading };
    }

    private bool IsHeroOnWall => _playerProvider is { IsUnitExist: true, Unit.State: { IsClimbing: true } or { IsWallRunning: true } };

    /// The hero's velocity. On the ground it has no vertical part: there gravity only holds the hero down.
    private Vector3 HeroVelocity =>
        _playerProvider is not { IsUnitExist: true, Unit.Body: var body } ? Vector3.Zero
        : body.IsGrounded ? body.Velocity.Flat
        : body.Velocity;

    private void UpdateConfigurations(CameraType type)
    {
        if (!_configSet.TryGetValue(type, out var config))
            return;
        if (_config != config)
            _situationSeconds = 0;
        _config = config;
        if (_currentOrbits is not null)
            return;
        _currentOrbits = config.OrbitsConfigSlow.Clone();
        _targetOrbits = config.OrbitsConfigSlow.Clone();
        _currentFOV = config.FOV.Min;
        _currentOffset = config.CameraOffset;
    }

    /// The camera turns behind the hero while the hero moves and the player does not turn the camera.
    private void SetCameraRecenteringTime()
    {
        if (_camera?.FreeLookCamera is not { } camera || _config is not { } config)
            return;
        var yaw = config.XRecentering;
        var pitch = config.YRecentering;
        if (_cheatOptions.OverrideCameraRecentering)
        {
            yaw = yaw with { Wait = _cheatOptions.RecenteringXWaitTime, Seconds = _cheatOptions.RecenteringXTime };
            pitch = pitch with { Wait = _cheatOptions.RecenteringYWaitTime, Seconds = _cheatOptions.RecenteringYTime };
        }
        camera.Yaw.Recentering = yaw with { IsOn = yaw.IsOn && _isUnderWay };
        camera.Pitch.Recentering = pitch with { IsOn = pitch.IsOn && _isUnderWay };
        camera.Level = config.DefaultYAxis;
    }

    /// A swing and a fight from above start at their own default pitch, unless the player turns the camera. After a fight from above the
    /// pitch returns to the default in any case.
    private void StartAxisRotationYTransition(CameraType previous, CameraType next)
    {
        _isTiltedForHover |= previous == CameraType.HoverBattle;
        _isAxisRotationYTransitionActive =
            (_isTiltedForHover || (next is CameraType.WebSwing or CameraType.HoverBattle) && previous.IsGame()) && _config is not null;
        if (_isAxisRotationYTransitionActive)
            _targetAxisRotationY = _config!.DefaultYAxis;
    }

    private void UpdateAxisRotationY(float step)
    {
        if (!_isAxisRotationYTransitionActive || _camera is null)
            return;
        var now = _camera.AxisRotations;
        var isSteered = MathF.Abs(_camera.AxisRotationsInput.Y) > LeastSteering;
        if (!isSteered)
            _camera.AxisRotations = now with { Y = float.MoveTowards(now.Y, _targetAxisRotationY, step) };
        _isAxisRotationYTransitionActive = !isSteered && !float.Near(_camera.AxisRotations.Y, _targetAxisRotationY);
        _isTiltedForHover &= _isAxisRotationYTransitionActive;
    }
}
