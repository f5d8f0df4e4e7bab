using Korrin.World;

namespace Korrin.World;

/// Turns forever, from the start or once it has landed.
public sealed class TweenableRotator : SceneComponent, ITweenable
{
    /// Seconds for one turn.
    public float IdleRotationDuration { get; init; } = 5;
    public bool ThereAndBack { get; init; }

    /// Degrees about its own axis.
    public float Angle { get; init; } = 360;
    public Vector3 Axis { get; init; } = Vector3.Up;
    public bool UseRealtime { get; init; }
    public bool StartOnAwake { get; init; }
    public Ease Ease { get; init; } = Ease.Linear;

    public Transform Root => Transform;

    public Action GetCallback() => StartIdleAnim;

    public void StartIdleAnim()
    {
        var turn = Tween.Turn(Transform, Axis, Angle, IdleRotationDuration).With(Ease).Repeat(thereAndBack: ThereAndBack);
        if (UseRealtime)
            turn.InRealTime();
    }

    protected override void OnStarted()
    {
        if (StartOnAwake)
            StartIdleAnim();
    }
}
