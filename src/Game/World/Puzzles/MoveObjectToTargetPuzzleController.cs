using Newtonsoft.Json;

namespace Korrin.World;

/// Where something belongs, and how it stands there.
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

    /// Seconds that it has to stay, and that it takes to slip into place.
    public float HoldDuration { get; init; }
    public float SnapDuration { get; init; } = 0.5f;
    public bool SnapRotation { get; init; } = true;
}

/// Solved by bringing a thing to where it belongs. How it is moved is up to whoever moves it.
public sealed class MoveObjectToTargetPuzzleController : AbstractPuzzleController
{
    private readonly CoroutineContainer _watch = new();
    private IPlayerProvider _player = null!;

    public required Transform PuzzleActivationPoint { get; init; }

    /// Metres. Until somebody has been there, nothing counts.
    public float ActivationRadius { get; init; } = 2;
    public required SceneObject MovableObject { get; init; }

    /// The thing's place at the beginning, as its parent sees it.
    public required Vector3 MovableObjectInitialPosition { get; init; }
    public required MoveObjectTargetPoint TargetPoint { get; init; }
    public MoveObjectToTargetPuzzleConfig Config { get; init; } = new();
    public IReadOnlyList<SceneObject> ExtraEnvironment { get; init; } = [];

    /// Hides the surroundings from whoever comes back later.
    public bool HideEnvironmentOnSolved { get; init; } = true;

    /// Run when the thing has come to its place, before it slips in.
    public DesignerActions TargetReachedActions { get; init; } = new();

    /// From the thing to its place; none: the way is not shown.
    public WayOnGround? Path { get; init; }

    /// The least change of the way done that is shown, as a share of it.
    public float PathUpdateStep { get; init; } = 0.1f;

    private Transform Thing => MovableObject.Transform;

    public void Construct(IPlayerProvider player) => _player = player;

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
        yield return Wait.For(Glide());
        CallCompletePuzzle();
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
