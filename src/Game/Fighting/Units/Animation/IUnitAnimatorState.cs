namespace Korrin.Units.Animation;

/// The movement of the unit as its animations need it.
public interface IUnitAnimatorState
{
    /// 0 standing, 1 running, 2 running at full speed.
    float MovementSpeed { get; set; }

    /// The factor for the speed of the walking animations. The game leaves it as the animation graph sets it.
    float MovementSpeedCorrector { get; set; }
    float ClimbSpeed { get; set; }
    bool IsClimbing { get; set; }

    /// The direction of movement relative to the direction of view: Y ahead, X to the right.
    Vector2 MovementDirection { get; set; }

    /// The direction of a flying body: -1 straight up, 0 horizontal, 1 straight down.
    float ForwardTilt { get; set; }
    float TurnSpeed { get; set; }
}
