namespace Korrin.World;

/// Light that flies slowly enough to follow with the eye.
public sealed class ProjectilePuzzleProjectile : SceneComponent
{
    private readonly Hit[] _hits = new Hit[8];
    private ProjectilePuzzleController? _puzzle;
    private Vector3 _direction;
    private float _life;

    public void Initialize(ProjectilePuzzleController puzzle, Vector3 startDirection)
    {
        _puzzle = puzzle;
        _direction = startDirection;
        _life = puzzle.Config.ProjectileLifeTime;
    }

    /// The light stops, and is removed after the delay.
    public void DestroyWithDelay(float delay)
    {
        _puzzle = null;
        StartRoutine(CoroutineExtention.WaitAndStart(delay, () => SceneObject.Destroy()));
    }

    protected override void OnFrame()
    {
        if (_puzzle is not { } puzzle || Clock.Delta <= 0)
            return;
        var config = puzzle.Config;
        var position = Transform.Position;
        if (_life <= 0 || puzzle.GetDistanceToPuzzleSqr(position) > config.MaxDistanceFromPuzzleSqr)
        {
            puzzle.Fail();
            return;
        }
        _life -= Clock.Delta;
        var length = config.ProjectileSpeed * Clock.Delta;
        var end = position + _direction * length;
        if (puzzle.TrySolveByProjectile(position, end))
            Transform.Position = puzzle.FinishTransform.Position;
        else if (FindPlatform(config, position, length, out var point) is not { } platform)
            Transform.Position = end;
        else if (!platform.TryComputeNextDirection(_direction, out var next))
            puzzle.Fail();
        else
        {
            puzzle.MarkPlatformAsUsed(platform);
            Transform.Position = point + next * config.SurfaceEpsilon;
            _direction = next;
            _life = config.ProjectileLifeTime;
        }
    }

    /// The nearest platform that the light has not hit yet. It passes through the others.
    private ProjectilePuzzlePlatform? FindPlatform(ProjectilePuzzleConfig config, Vector3 position, float length, out Vector3 point)
    {
        var count = Physics.Sweep(
            Shape.Sphere(config.ProjectileRadius),
            new(position, _direction),
            length,
            new(config.PlatformsLayerMask),
            _hits.AsSpan()
        );
        ProjectilePuzzlePlatform? nearest = null;
        var least = float.MaxValue;
        point = position;
        foreach (var hit in _hits.AsSpan(0, count))
        {
            if (
                hit.Distance >= least
                || !ProjectilePuzzleUtility.TryGetPlatformByCollider(hit.Collider, out var platform)
                || platform.WasUsed
            )
                continue;
            // If the light starts inside a platform, the hit has no point.
            nearest = platform;
            least = hit.Distance;
            point = hit.Distance > 0 ? hit.Point : position;
        }
        return nearest;
    }
}
