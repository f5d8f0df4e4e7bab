using Newtonsoft.Json;

namespace Korrin.World;

public enum ProjectilePuzzlePlatformType
{
    Mirror,

    /// Light goes on in the direction of `RedirectForward`.
    Redirect,

    /// In spite of the name nothing is reflected: light goes straight on, as through `Empty`.
    PassThroughReflecting,
    Empty,
}

/// A glass platform that turns in steps. Each type sends the light on in its own way.
public sealed class ProjectilePuzzlePlatform : SceneComponent
{
    private readonly CoroutineContainer _turning = new();
    private float? _rotationY;

    public event Action<bool>? OnWasUsedStateChanged;

    public DesignerActions CompleteActions { get; init; } = new();
    public required ProjectilePuzzleConfig Config { get; init; }
    public ProjectilePuzzlePlatformType PlatformType { get; init; }

    /// If the platform redirects, light leaves in the forward direction of this transform.
    public Transform? RedirectForward { get; init; }

    /// Degrees at which the puzzle is solved. The angles below are in degrees too.
    public float SolvedRotationY { get; init; }
    public bool HasStartRotation { get; init; }
    public float StartRotationY { get; init; }

    /// True if the present light has hit this platform.
    [JsonIgnore]
    public bool WasUsed { get; private set; }

    /// Turns the platform one step, even if it is still turning.
    public void CallRotate() => _turning.Start(Rotate((_rotationY ?? Transform.LocalAngles.Y) + Config.RotationStepDegrees));

    public void SetRotationY(float rotationY)
    {
        _turning.Stop();
        _rotationY = rotationY;
        Transform.LocalAngles = Transform.LocalAngles with { Y = rotationY };
    }

    public void SetIsUsedState(bool isUsed)
    {
        if (WasUsed == isUsed)
            return;
        WasUsed = isUsed;
        OnWasUsedStateChanged?.Invoke(isUsed);
    }

    public void SetIsComplete() => CompleteActions.Run();

    /// The direction in which light from this direction goes on; false if the light is lost.
    public bool TryComputeNextDirection(Vector3 current, out Vector3 next)
    {
        next = default;
        var normal = Transform.Forward.Flat.Normalized;
        if (!ProjectilePuzzleUtility.IsWallContact(current, normal, Config.WallDotThreshold))
            return false;
        next = PlatformType switch
        {
            ProjectilePuzzlePlatformType.Mirror => ProjectilePuzzleUtility.Reflect(current.Flat.Normalized, normal),
            ProjectilePuzzlePlatformType.Redirect => RedirectForward?.Forward ?? default,
            _ => current.Flat.Normalized,
        };
        return next.HasLength;
    }

    protected override void OnGone() => _turning.Stop();

    private Routine Rotate(float target)
    {
        _rotationY = target;
        var from = Transform.LocalRotation;
        var to = Quaternion.About(Vector3.Up, target);
        for (var time = 0f; time < Config.RotateAnimationDuration; time += Clock.Delta)
        {
            Transform.LocalRotation = Quaternion.Slerp(from, to, time / Config.RotateAnimationDuration);
            yield return Wait.Frame;
        }
        Transform.LocalAngles = Transform.LocalAngles with { Y = target };
    }
}

/// Shows whether light has hit its platform.
public sealed class ProjectilePuzzlePlatformView : SceneComponent
{
    public required ProjectilePuzzlePlatform Platform { get; init; }
    public SceneObject? UnusedStateRoot { get; init; }
    public SceneObject? UsedStateRoot { get; init; }

    protected override void OnCreated()
    {
        Platform.OnWasUsedStateChanged += Show;
        Show(Platform.WasUsed);
    }

    protected override void OnGone() => Platform.OnWasUsedStateChanged -= Show;

    private void Show(bool isUsed)
    {
        UnusedStateRoot?.IsActive = !isUsed;
        UsedStateRoot?.IsActive = isUsed;
    }
}
