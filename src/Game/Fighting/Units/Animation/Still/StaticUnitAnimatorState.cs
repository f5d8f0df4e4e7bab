namespace Korrin.Units.Animation;

/// Only stores the values.
internal sealed class StaticUnitAnimatorState : IUnitAnimatorState
{
    public float MovementSpeed { get; set; }
    public float MovementSpeedCorrector { get; set; }
    public float ClimbSpeed { get; set; }
    public bool IsClimbing { get; set; }
    public Vector2 MovementDirection { get; set; }
    public float ForwardTilt { get; set; }
    public float TurnSpeed { get; set; }
}
