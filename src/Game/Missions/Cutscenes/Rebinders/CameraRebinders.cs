namespace Korrin.Missions;

/// Puts the game's own camera in the place of a stand-in: it trembles with the world, and goes back to the player at the end.
public sealed record CameraRebinder : ICutsceneRebinder
{
    private ICameraManager _cameras = null!;
    private Transform? _camera;
    private Transform? _parent;

    /// The stand-in, through which nobody looks. Tracks move it within the cutscene.
    public required Transform CameraTransform { get; init; }

    /// Whether the picture cuts back to the player; from far away it would race there.
    public bool CutsBack { get; init; }

    /// Whose way the player's camera looks afterwards; without it, where it looked before.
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
    /// Gives the picture back to the player, who has forgotten meanwhile that he looked at his feet: he looks ahead.
    public static void GiveBack(this ICameraManager cameras)
    {
        cameras.SetCamera(CameraType.Static); // only a change of cameras ends a cutscene's picture
        cameras.SetCamera(CameraType.Game);
        if (cameras.PlayerCamera is { FreeLookCamera: { } look } own)
            own.AxisRotations = own.AxisRotations with { Y = look.Level };
    }
}

/// Leads the game's own camera to wherever a camera of the cutscene is: one that follows somebody, say. So the world still trembles in it.
public sealed record ResetCutsceneCamera : ICutsceneRebinder
{
    private ICameraManager _cameras = null!;
    private CoroutineContainer? _following;

    /// The camera of the cutscene, of either kind. A virtual one has a lower priority than the game's, so that nobody looks through it.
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
        // The first picture is there at once.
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

/// Lets the eye and ear of the game rest, because the cutscene has its own.
public sealed record DisableCurrentCameraRebinder : ICutsceneRebinder
{
    private SceneCamera? _camera;
    private SoundListener? _listener;

    public void Prepare(Container container)
    {
        // The game's camera is asked for by name: the cutscene's own is on already, and before all others.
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

/// Has the world drawn again when a camera of the cutscene comes or goes.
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
