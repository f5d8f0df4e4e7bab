namespace Korrin.Units.Animation;

/// How the unit moves, as its animations see it.
public interface IUnitAnimatorState
{
    /// 0 stands, 1 runs, 2 runs as fast as can be.
    float MovementSpeed { get; set; }
    float MovementSpeedCorrector { get; set; }
    float ClimbSpeed { get; set; }
    bool IsClimbing { get; set; }

    /// Where it goes, measured against the way it looks: y ahead, x to the right.
    Vector2 MovementDirection { get; set; }
    float ForwardTilt { get; set; }
    float TurnSpeed { get; set; }
}
