/*
 * Remembers the last movement values so that they can be read back, and writes them to the
 * driver's parameters. The three speeds go through Change, which skips small differences; the
 * other values are written at every set.
 */
using static Korrin.Units.Animation.UnitAnimatorUtility;

namespace Korrin.Units.Animation;

/// Stores the values for the animator, and passes them on. Tiny changes of the speeds are left out.
public sealed class UnitAnimatorState(IUnitAnimatorDriver driver) : IUnitAnimatorState
{
    private const float LeastChange = 0.01f;

    private float _side;
    private float _forward;

    public float MovementSpeed
    {
        get;
        set => Change(ref field, value, MovementSpeedKey);
    }
    public float MovementSpeedCorrector
    {
        get;
        set => Change(ref field, value, MovementSpeedCorrectorParameterHash);
    }
    public float ClimbSpeed
    {
        get;
        set => Change(ref field, value, ClimbSpeedParameterHash);
    }

    public bool IsClimbing
    {
        get;
        set => driver.SetBool(IsClimbingParameterHash, field = value);
    }

    public Vector2 MovementDirection
    {
        get => new(_side, _forward);
        set
        {
            // X goes through TurnSpeed, so the last writer wins: after a direction of (0.5, 1) and
            // a TurnSpeed of -0.2, MovementDirection reads (-0.2, 1).
            TurnSpeed = value.X;
            driver.SetFloat(MoveForwardNameParameterHash, _forward = value.Y);
        }
    }

    public float ForwardTilt
    {
        get;
        set => driver.SetFloat(ForwardTiltNameParameterHash, field = value);
    }

    /// The speed of turning. It uses the same parameter as sideways movement.
    public float TurnSpeed
    {
        get => _side;
        set => driver.SetFloat(MoveSideNameParameterHash, _side = value);
    }

    private void Change(ref float known, float value, NameId parameter)
    {
        // Compares with the last value sent, so slow changes still add up: from 1, 1.006 is
        // dropped, but 1.012 is sent.
        if (Math.Abs(known - value) <= LeastChange)
            return;
        known = value;
        driver.SetFloat(parameter, value);
    }
}
