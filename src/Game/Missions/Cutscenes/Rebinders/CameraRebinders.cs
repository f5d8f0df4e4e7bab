namespace Korrin.Missions;

/// Replaces a stand-in by the game's own camera, so that camera shakes of the world still work. At the end the player's camera takes over.
public sealed record CameraRebinder : ICutsceneRebinder
{
    private ICameraManager _cameras = null!;
    private Transform? _camera;
    private Transform? _parent;

    /// The stand-in, which is moved by the tracks and shows no picture itself.
    public required Transform CameraTransform { get; init; }

    /// Whether the picture cuts back to the player's camera. Without a cut the camera flies back, which is too fast over a long distance.
    public bool CutsBack { get; init; }

    /// The player's camera looks in this direction afterwards; if it is null, in its direction from before.
    public Transform? LooksLike { get; init; }

    public void Prepare(Container container)
    {
        _cameras = container.Get<ICameraManager>();
        CameraTransform.SceneObject.IsActive = false;
    }

    public void Rebind(TimelinePlayer director)
    {
        _cameras.SetCamera(CameraType.CutsceneCamera);
        if (_cameras.GetCamera(CameraType.CutsceneCamera)?.Transform is not { } camera)
            return;
        _camera = camera;
        _parent = camera.Parent;
        camera.Place = CameraTransform.Place;
        camera.AttachTo(CameraTransform.Parent);
        CutsceneRebindUtility.Rebind(director, CameraTransform.SceneObject, camera.SceneObject);
        _cameras.CompleteCurrentBlend();
    }

    public void Complete()
    {
        if (_camera is not { IsAlive: true } camera)
            return;
        _camera = null;
        camera.AttachTo(_parent);
        _cameras.GiveBack();
        if (LooksLike is { IsAlive: true } look && _cameras.PlayerCamera is { } own)
            own.AxisRotations = own.AxisRotations with { X = look.Forward.Heading };
        if (CutsBack)
            _cameras.CompleteCurrentBlend();
    }
}

internal static class CutsceneCameras
{
    /// Returns to the player's camera, and levels it: the player may have looked up or down before the cutscene.
    public static void GiveBack(this ICameraManager cameras)
    {
        cameras.SetCamera(CameraType.Static); // the cutscene's camera stays until another type of camera is set
        cameras.SetCamera(CameraType.Game);
        if (cameras.PlayerCamera is { FreeLookCamera: { } look } own)
            own.AxisRotations = own.AxisRotations with { Y = look.Level };
    }
}

/// Moves the game's own camera to a camera of the cutscene every frame, for example to one that follows a unit, so that camera shakes of
/// the world still work.
public sealed record ResetCutsceneCamera : ICutsceneRebinder
{
    private ICameraManager _cameras = null!;
    private CoroutineContainer? _following;

    /// The camera of the cutscene, of either kind. A virtual one must have a lower priority than the game's, so that it is not shown
    /// itself.
    public SceneCamera? TargetCamera { get; init; }
    public VirtualCamera? TargetVirtualCamera { get; init; }

    private SceneComponent? Target => TargetVirtualCamera ?? (SceneComponent?)TargetCamera;
    private float FieldOfView => TargetVirtualCamera?.FieldOfView ?? TargetCamera!.FieldOfView;

    public void Prepare(Container container)
    {
        _cameras = container.Get<ICameraManager>();
        _following = new();
    }

    public void Rebind(TimelinePlayer director)
    {
        _cameras.SetCamera(CameraType.CutsceneCamera);
        if (_cameras.GetCamera(CameraType.CutsceneCamera) is { } own)
            _following!.Start(Follow(own));
    }

    public void Complete()
    {
        _following!.Stop();
        _cameras.GiveBack();
    }

    private Routine Follow(IThirdPersonCamera own)
    {
        // Skips the blend, so that the first picture is shown at once.
        _cameras.CompleteCurrentBlend();
        while (true)
        {
            if (Target is { IsAlive: true, SceneObject.IsActiveInScene: true } target)
            {
                own.Transform.Place = target.Transform.Place;
                own.SetFOV(FieldOfView);
                _cameras.SetCurrentFOV(FieldOfView);
            }
            yield return Wait.Frame;
        }
    }
}

/// Switches off the game's camera and sound listener, because the cutscene has its own.
public sealed record DisableCurrentCameraRebinder : ICutsceneRebinder
{
    private SceneCamera? _camera;
    private SoundListener? _listener;

    public void Prepare(Container container)
    {
        // The game's camera is taken from its manager: the cutscene's own camera is active already and would be found first.
        _camera = container.Get<ICameraManager>().MainCamera;
        _listener = _camera?.Find<SoundListener>();
        SetOn(false);
    }

    public void Rebind(TimelinePlayer director) { }

    public void Complete() => SetOn(true);

    private void SetOn(bool isOn)
    {
        if (_camera is { IsAlive: true } camera)
            camera.IsOn = isOn;
        if (_listener is { IsAlive: true } listener)
            listener.IsOn = isOn;
    }
}

/// Updates the drawing of the world when a camera of the cutscene is switched on or off.
public sealed record RenderingRebinder : ICutsceneRebinder
{
    public required SceneCamera CutsceneCamera { get; init; }

    public void Prepare(Container container)
    {
        var activator =
            CutsceneCamera.Find<CameraRenderActivatorComponent>() ?? CutsceneCamera.SceneObject.Add(new CameraRenderActivatorComponent());
        activator.CameraManager = container.Get<ICameraManager>();
    }

    public void Rebind(TimelinePlayer director) { }

    public void Complete() { }
}

public sealed class CameraRenderActivatorComponent : SceneComponent
{
    [Newtonsoft.Json.JsonIgnore]
    public ICameraManager? CameraManager { get; set; }

    protected override void OnEnabled() => CameraManager?.SetPhysicalCameraEnabled(true);

    protected override void OnDisabled() => CameraManager?.SetPhysicalCameraEnabled(true);
}
