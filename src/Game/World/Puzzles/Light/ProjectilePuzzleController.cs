using Newtonsoft.Json;

namespace Korrin.World;

/// The source of the light.
public sealed class ProjectilePuzzleEmitter : SceneComponent
{
    /// The light flies in the forward direction of this transform.
    public required Transform EmitPosition { get; init; }
}

/// Solved by one shot of light that hits every platform once and then reaches the target.
public sealed class ProjectilePuzzleController : AbstractPuzzleController
{
    /// Seconds that a shot stays visible after its end.
    private const float Afterglow = 0.3f;

    private IGameObjectFactory _objects = null!;
    private ProjectilePuzzleProjectile? _shot;
    private int _touched;

    public required ProjectilePuzzleConfig Config { get; init; }

    /// Platforms start in random positions; otherwise in the ones they define.
    public bool UseRandomStartRotation { get; init; } = true;

    /// The seed of the random positions: the same one gives the same start.
    public int RandomSeed { get; init; } = 1;
    public required ProjectilePuzzleEmitter Emitter { get; init; }
    public required Transform FinishTransform { get; init; }
    public required IReadOnlyList<ProjectilePuzzlePlatform> Platforms { get; init; }

    [JsonIgnore]
    private IReadOnlyList<Transform> Points =>
        field ??= [Emitter.EmitPosition, FinishTransform, .. Platforms.Select(platform => platform.Transform)];

    public void Construct(IGameObjectFactory objects) => _objects = objects;

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        ResetUsage();
        var dice = new Random(RandomSeed);
        var step = Math.Max(1, Config.RotationStepDegrees);
        foreach (var platform in Platforms)
        {
            if (UseRandomStartRotation)
                platform.SetRotationY(platform.SolvedRotationY + step * dice.Next(Math.Max(1, 360 / step)));
            else
                platform.SetRotationY(platform.HasStartRotation ? platform.StartRotationY : platform.SolvedRotationY);
        }
    }

    public override void InitializeSolved()
    {
        base.InitializeSolved();
        ResetUsage();
        foreach (var platform in Platforms)
            platform.SetRotationY(platform.SolvedRotationY);
        foreach (var platform in Platforms)
            platform.SetIsComplete();
    }

    /// Sends out light. The previous light is removed.
    public void SpawnProjectile()
    {
        if (IsSolved)
            return;
        Despawn();
        ResetUsage();
        var from = Emitter.EmitPosition;
        _shot = _objects.Instantiate(Config.ProjectilePrefab, from.Position, Quaternion.Identity);
        _shot.SceneObject.IsActive = true;
        _shot.Initialize(this, from.Forward);
    }

    /// Shows how far the light gets, unless some is already flying.
    public void Remind()
    {
        if (_shot is null)
            SpawnProjectile();
    }

    public void Fail()
    {
        Despawn();
        ResetUsage();
    }

    public void MarkPlatformAsUsed(ProjectilePuzzlePlatform platform)
    {
        platform.SetIsUsedState(true);
        _touched++;
    }

    public bool TrySolveByProjectile(Vector3 from, Vector3 to)
    {
        if (
            IsSolved
            || _touched < Platforms.Count
            || !ProjectilePuzzleUtility.SegmentIntersectsSphere(from, to, FinishTransform.Position, Config.FinishRadius)
        )
            return false;
        foreach (var platform in Platforms)
            platform.SetIsComplete();
        CallCompletePuzzle();
        return true;
    }

    public float GetDistanceToPuzzleSqr(Vector3 position) => Points.GetDistanceSqrToClosest(position);

    protected override void Rest() => Despawn();

    protected override void OnGone()
    {
        Despawn();
        base.OnGone();
    }

    private void Despawn()
    {
        if (_shot is { IsAlive: true })
            _shot.DestroyWithDelay(Afterglow);
        _shot = null;
    }

    private void ResetUsage()
    {
        foreach (var platform in Platforms)
            platform.SetIsUsedState(false);
        _touched = 0;
    }
}
