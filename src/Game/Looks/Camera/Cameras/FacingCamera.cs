namespace Korrin.Camera;

/// Begins with a certain turn towards its target, and may be turned from there.
public sealed class FacingCamera : ThirdPersonVirtualCamera
{
    /// Degrees from behind the target.
    public float Turn { get; init; }

    protected override void OnEnabled()
    {
        if (UnitTarget.IsAlive)
            AxisRotations = AxisRotations with { X = UnitTarget.Forward.Heading + Turn };
    }
}
