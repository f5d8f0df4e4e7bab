namespace Korrin.Units;

/// Takes a unit that thinks for itself over the ground to where it wants to be.
public interface IAIMovement
{
    /// The corners of its way.
    ReadOnlySpan<Vector3> Path { get; }
    bool IsPathComplete { get; }
    bool IsStranded { get; }

    /// The way to a point on the ground, of length 1; zero for what lies straight above or below.
    Vector3 GetDirection(Vector3 destinationPoint);

    /// The nearest place to stand; the point itself when there is none near.
    Vector3 ValidatePoint(Vector3 point);

    /// Whether one can walk straight from one place to the other.
    bool IsOpen(Vector3 from, Vector3 to);

    /// Does one step, each frame.
    void Move(Vector3 position, bool isRun);

    /// Does one step with the eyes on something else.
    void MoveAndLook(Vector3 position, Vector3 lookTarget, bool isRun);

    /// Where to go next on the way there; its own place when no way leads there.
    Vector3 GetNextAgentPosition(Vector3 targetPosition);

    /// Metres from a point to the nearest other fighter.
    float GetRoom(Vector3 point);

    /// Degrees, as seen from the middle, from a point to the nearest other fighter around it.
    float GetOpenAngle(Vector3 middle, Vector3 point);
    void StopMovement();

    /// Sets the condition under which the unit may cross places where units appear.
    void SetIsSpawnState(Func<bool> isSpawn);
}
