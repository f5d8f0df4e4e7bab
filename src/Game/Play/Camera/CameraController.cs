/*
 * Camera reactions to a mission's course are gathered here: between Initialize and Dispose,
 * signals and events of the player, the cameras and the screens are turned into calls on the
 * camera manager. A spawned hero brings a camera configuration and an offset, and is framed by
 * TurnCameraAsync if the manager has no target yet. Other classes can request the same turn
 * through ICameraTurner. Two flags carry state between events: one marks a restart until the next
 * camera activation, the other remembers whether the current screen disables the camera.
 */
namespace Korrin.Session;

/// Passes events of the game on to the camera.
public sealed class CameraController(
    ISignalObservable signalObservable,
    ICameraManager cameraManager,
    IPlayerProvider playerProvider,
    UnitTransformFollower unitTransformFollower,
    ICharacterCameraConfiguration characterCameraConfiguration,
    ICameraDisabledScreenSetConfig cameraDisabledScreenSetConfig,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IDefaultCameraConfiguration defaultCameraConfiguration,
    IRotationInput rotationInput
) : ICameraTurner, INeedInitialize, IDisposable
{
    private const float SkillTargetSeconds = 0.3f;

    /// Metres behind the hero where a camera starts after it was turned.
    private const float TurnDistance = 3;
    /// <summary>
    /// Compared with a squared length, so directions shorter than about 0.032 count as none.
    /// </summary>
    private const float LeastDirection = 0.001f;

    private bool _isRestartingLevel;
    /// <summary>
    /// The last state passed to the camera manager. It starts as false, so a first screen that
    /// leaves the camera enabled causes no call.
    /// </summary>
    private bool _isCameraDisabled;

    public void Initialize()
    {
        signalObservable.Subscribe<MissionRestartSignal>(RestartMission);
        signalObservable.Subscribe<CampaignMissionCompleteStartSignal>(CompleteCampaignMission);
        signalObservable.Subscribe<LeaveSceneSignal>(StopShake);
        playerProvider.Subscribe<SkillStartSignal>(OnSkillStart);
        playerProvider.OnSpawnPlayer += OnSpawnPlayer;
        cameraManager.OnCameraActivate += OnCameraActivate;
        viewNavigationTrackingService.CurrentViewChanged += OnCurrentViewChanged;
        // A hero who is already there is handled directly, since the subscription above only
        // reports later spawns.
        if (playerProvider.Unit is { } player)
            OnSpawnPlayer(player);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<MissionRestartSignal>(RestartMission);
        signalObservable.Unsubscribe<CampaignMissionCompleteStartSignal>(CompleteCampaignMission);
        signalObservable.Unsubscribe<LeaveSceneSignal>(StopShake);
        playerProvider.Unsubscribe<SkillStartSignal>(OnSkillStart);
        playerProvider.OnSpawnPlayer -= OnSpawnPlayer;
        cameraManager.OnCameraActivate -= OnCameraActivate;
        viewNavigationTrackingService.CurrentViewChanged -= OnCurrentViewChanged;
    }

    public async Task TurnCameraAsync(Vector3 position, Vector3 direction)
    {
        unitTransformFollower.Reset();
        cameraManager.SetTarget(unitTransformFollower.FollowTransform);
        // The target is already set at this point, so a cutscene skips only the turn itself.
        if (cameraManager.GetCamera(CameraType.CutsceneCamera) is { IsActive: true })
            return; // a move during a cutscene is not visible, so the camera stays
        cameraManager.SetCamera(CameraType.Static);
        cameraManager.CompleteCurrentBlend();
        await Wait.LateFrame;

        // Looked up again after the wait, because the cameras may have changed during that frame.
        if (cameraManager.GetCamera(CameraType.Static) is not { } still)
            return;
        // Only the horizontal part counts. A direction straight up becomes zero here, and the
        // still camera's own heading replaces it.
        direction = direction.Flat;
        if (direction.LengthSquared() <= LeastDirection)
            direction = still.Transform.Forward.Flat;
        // With position (10, 0, 5) and direction (0, 0, 2), the camera is placed at (10, 0, 2) and
        // looks along +Z.
        still.Transform.Place = Place.Facing(position - TurnDistance * direction.Normalized, direction);
        cameraManager.SetCamera(CameraType.Game);
        await Wait.LateFrame;

        var camera = cameraManager.PlayerCamera!;
        // RotationInput writes this value on each tick, so the zero lasts only until its next one.
        camera.AxisRotationsInput = Vector2.Zero;
        // The heading comes from the direction, the vertical angle from the default configuration
        // rather than from the hero's own set.
        camera.AxisRotations = new(direction.Heading, defaultCameraConfiguration.DefaultConfig[CameraType.Game].DefaultYAxis);
        cameraManager.CompleteCurrentBlend(); // no blend from the still camera, which stands at the hero's feet, half in the ground
    }

    private void RestartMission()
    {
        StopShake();
        _isRestartingLevel = true;
    }

    private void StopShake() => cameraManager.PlayerCamera?.StopShake();

    private void CompleteCampaignMission()
    {
        var camera = cameraManager.GetCamera(CameraType.LevelComplete);
        camera?.SetFollowTarget(unitTransformFollower.FollowTransform);
        camera?.SetTargets([unitTransformFollower.FollowTransform]);
    }

    /// Shows the first camera after a restart without a blend: otherwise it would fly in from the old place.
    private void OnCameraActivate(VirtualCamera next, VirtualCamera? old)
    {
        if (!_isRestartingLevel)
            return;
        // Cleared at the first activation, so later camera changes blend as usual.
        _isRestartingLevel = false;
        cameraManager.CompleteCurrentBlend();
    }

    private void OnSpawnPlayer(IUnit unit)
    {
        var hero = (CharacterId)unit.Stats.Preset.Id!;
        cameraManager.UpdateCameraConfigs(characterCameraConfiguration.GetCameraConfigSet(hero));
        unitTransformFollower.TargetPositionOffset = characterCameraConfiguration.GetCameraPositionOffset(hero);
        // A hero who spawns while a target is set gets the new configuration but keeps the current
        // view. The turn spans several frames, so this method returns before it ends.
        if (cameraManager.CurrentTarget is null)
            TurnCameraAsync(unit.Body.Position, unit.Body.Forward).Forget();
    }

    /// Turns the camera to the skill's target, unless the player is turning the camera.
    private void OnSkillStart(SkillStartSignal signal)
    {
        if (signal.Skill.SkillTarget is not { HasTarget: true, IsCameraRotationBlocked: false } target)
            return;
        // Despite its name, IsScreenTouched is also true for mouse and stick, as RotationInput
        // derives it from any input that is not zero.
        if (rotationInput.IsScreenTouched.CurrentValue || cameraManager.MainCamera is not { } mainCamera)
            return;
        var direction = (target.TargetPosition - signal.Skill.Owner.Body.Position).Normalized;
        cameraManager.PlayerCamera?.MoveTargetToFrame(mainCamera, target.TargetPosition, direction, SkillTargetSeconds);
    }

    private void OnCurrentViewChanged(string current, string previous)
    {
        var isDisabled = cameraDisabledScreenSetConfig.IsCameraDisabledOnScreen(current);
        // Moving between two screens that both disable the camera changes nothing, so the manager
        // is called only when the state flips.
        if (isDisabled == _isCameraDisabled)
            return;
        _isCameraDisabled = isDisabled;
        cameraManager.SetPhysicalCameraEnabled(!isDisabled);
    }
}
