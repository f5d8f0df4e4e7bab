using Newtonsoft.Json;

namespace Korrin.Camera;

/// A camera at some distance from its target, or where it was put.
public abstract class AbscractVirtualCamera : AbstractCamera
{
    /// Degrees a second for an input of 1.
    private const float TurnSpeed = 150;

    public required VirtualCamera Virtual { get; init; }

    protected override VirtualCamera Lens => Virtual;

    [JsonIgnore]
    public override Vector2 AxisRotations
    {
        get => new(Virtual.Yaw.Value, Virtual.Pitch.Value);
        set
        {
            Virtual.Yaw.Value = value.X;
            Virtual.Pitch.Value = value.Y;
        }
    }

    [JsonIgnore]
    public override Vector2 AxisRotationsInput
    {
        get => new Vector2(Virtual.Yaw.Input, Virtual.Pitch.Input) / TurnSpeed;
        set
        {
            if (EnabledInput)
            {
                Virtual.Yaw.Input = value.X * TurnSpeed;
                Virtual.Pitch.Input = value.Y * TurnSpeed;
            }
        }
    }

    public override void SetCameraDistance(float distanceToTarget) => Virtual.Distance = distanceToTarget;
}
