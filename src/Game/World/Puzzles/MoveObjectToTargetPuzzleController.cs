using Newtonsoft.Json;

namespace Korrin.World;

/// The target of a movable object, and how the object stands there.
public sealed class MoveObjectTargetPoint : SceneComponent
{
    [JsonIgnore]
    public Vector3 Position => Transform.Position;

    [JsonIgnore]
    public Quaternion Rotation => Transform.Rotation;
}

public sealed record MoveObjectToTargetPuzzleConfig
{
    /// Metres.
    public float CompleteDistance { get; init; } = 1;

    /// Seconds that the object has to stay there, and that it takes to move into its final pose.
    public float HoldDuration { get; init; }
    public float SnapDuration { get; init; } = 0.5f;
    public bool SnapRotation { get; init; } = true;
}

/// Solved by bringing an object to its target. Other code moves the object.
public sealed class MoveObjectToTargetPuzzleController : AbstractPuzzleController
{
    /// Seconds for which the object is shown in its place.
    private const float ShownSeconds = 1.5f;

    private readonly CoroutineContainer _watch = new();
    private readonly CoroutineContainer _view = new();
    private IPlayerProvider _player = null!;
    private ICameraLockService _cameraLock = null!;

    public required Transform PuzzleActivationPoint { get; init; }

    /// In metres. The puzzle starts only when the player has been this near.
    public float ActivationRadius { get; init; } = 2;
    public required SceneObject MovableObject { get; init; }

    /// The object's start position, relative to its parent.
    public required Vector3 MovableObjectInitialPosition { get; init; }
    public required MoveObjectTargetPoint TargetPoint { get; init; }
    public MoveObjectToTargetPuzzleConfig Config { get; init; } = new();
    public IReadOnlyList<SceneObject> ExtraEnvironment { get; init; } = [];

    /// Hides the surroundings when a solved puzzle is loaded again.
    public bool HideEnvironmentOnSolved { get; init; } = true;

    /// Run when the object has reached its target, before it moves into its final pose.
    public DesignerActions TargetReachedActions { get; init; } = new();

    /// From where the camera watches the object reach its target, which may be above the player's head; null for no change of the view.
    public Transform? ViewPoint { get; init; }

    /// The way from the object to its target; null if it is not shown.
    public WayOnGround? Path { get; init; }

    /// The smallest change of progress for which the way is drawn again, as a share of the way.
    public float PathUpdateStep { get; init; } = 0.1f;

    private Transform Thing => MovableObject.Transform;

    public void Construct(IPlayerProvider player, ICameraLockService cameraLock)
    {
        _player = player;
        _cameraLock = cameraLock;
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        MovableObject.IsActive = true;
        TargetPoint.SceneObject.IsActive = true;
        foreach (var thing in ExtraEnvironment)
            thing.IsActive = true;
        Thing.LocalPosition = MovableObjectInitialPosition;
        Path?.Start = 0;
        _watch.Start(Watch());
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        if (!HideEnvironmentOnSolved)
            return;
        foreach (var thing in ExtraEnvironment)
            thing.IsActive = false;
    }

    protected override void Rest()
    {
        _watch.Stop();
        Path?.Start = 1;
        Snap();
    }

    protected override void OnGone()
    {
        _watch.Stop();
        _view.Stop();
        _cameraLock.FreeCamera(true, TargetPoint.Transform);
        base.OnGone();
    }

    private Routine Watch()
    {
        var start = new PlayerDetector(PuzzleActivationPoint, ActivationRadius, _player);
        yield return Wait.Until(() => start.IsDetected);
        double? since = null;
        while (true)
        {
            ShowWay();
            if (Vector3.Distance(Thing.Position, TargetPoint.Position) > Config.CompleteDistance)
                since = null;
            else if (Clock.Now - (since ??= Clock.Now) >= Config.HoldDuration)
                break;
            yield return Wait.Frame;
        }
        Path?.Start = 1;
        TargetReachedActions.Run();
        if (ViewPoint is { } view)
            _view.Start(ShowTarget(view));
        yield return Wait.For(Glide());
        CallCompletePuzzle();
    }

    private Routine ShowTarget(Transform view)
    {
        _cameraLock.LockCamera(TargetPoint.Transform, view, CameraType.LockCamera);
        yield return Wait.Seconds(Config.SnapDuration + ShownSeconds);
        _cameraLock.FreeCamera(true, TargetPoint.Transform);
    }

    private Routine Glide()
    {
        var position = Thing.Position;
        var rotation = Thing.Rotation;
        for (var time = 0f; time < Config.SnapDuration; time += Clock.Delta)
        {
            var share = time / Config.SnapDuration;
            share *= share * (3 - 2 * share);
            Thing.Position = Vector3.Lerp(position, TargetPoint.Position, share);
            if (Config.SnapRotation)
                Thing.Rotation = Quaternion.Slerp(rotation, TargetPoint.Rotation, share);
            yield return Wait.Frame;
        }
        Snap();
    }

    private void Snap()
    {
        Thing.Position = TargetPoint.Position;
        if (Config.SnapRotation)
            Thing.Rotation = TargetPoint.Rotation;
    }

    private void ShowWay()
    {
        if (Path is not { } way)
            return;
        way.Path.Nearest(way.Transform.ToLocal(Thing.Position), out var done);
        if (MathF.Abs(way.Start - done) > PathUpdateStep)
            way.Start = done;
    }
}
