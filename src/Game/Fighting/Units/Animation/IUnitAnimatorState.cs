namespace Korrin.Units.Animation;

/// The movement of the unit as its animations need it.
public interface IUnitAnimatorState
{
    /// 0 standing, 1 running, 2 running at full speed.
    float MovementSpeed { get; set; }
    float MovementSpeedCorrector { get; set; }
    float ClimbSpeed { get; set; }
    bool IsClimbing { get; set; }

    /// The direction of movement relative to the direction of view: Y ahead, X to the right.
    Vector2 MovementDirection { get; set; }
    float ForwardTilt { get; set; }
    float TurnSpeed { get; set; }
}
