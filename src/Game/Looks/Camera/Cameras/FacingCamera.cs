namespace Korrin.Camera;

/// Begins with a certain turn towards its target, and may be turned from there.
public sealed class FacingCamera : ThirdPersonVirtualCamera
{
    /// Degrees from behind the target.
    public float Turn { get; init; }

    /// Seconds in which the camera follows when the target turns; 0: it keeps its first direction.
    public float FollowSeconds { get; init; }

    protected override void OnLateFrame()
    {
        if (FollowSeconds <= 0 || !UnitTarget.IsAlive)
            return;
        var now = AxisRotations;
        var behind = float.AngleBetween(now.X, UnitTarget.Forward.Heading + Turn);
        AxisRotations = now with { X = now.X + behind * (Clock.Delta / FollowSeconds).Clamped01 };
    }

    protected override void OnEnabled()
    {
        if (UnitTarget.IsAlive)
            AxisRotations = AxisRotations with { X = UnitTarget.Forward.Heading + Turn };
    }
}
