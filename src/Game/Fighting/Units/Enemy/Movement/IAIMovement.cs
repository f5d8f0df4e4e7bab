namespace Korrin.Units;

/// Moves a unit along paths on the ground.
public interface IAIMovement
{
    /// The corners of its path.
    ReadOnlySpan<Vector3> Path { get; }

    /// Whether the path leads all the way to the goal, not whether the unit has arrived.
    bool IsPathComplete { get; }

    /// Whether the unit is not on the known ground, for example inside a house. Then it walks straight ahead.
    bool IsLost { get; }

    /// Whether the unit has reached the end of a path that does not lead to the goal.
    bool IsStranded { get; }

    /// The horizontal direction to a point, with length 1; zero for a point straight above or below.
    Vector3 GetDirection(Vector3 destinationPoint);

    /// The nearest place to stand; the point itself when there is none near.
    Vector3 ValidatePoint(Vector3 point);

    /// Whether there is a straight walkable way between the two places.
    bool IsOpen(Vector3 from, Vector3 to);

    /// Moves one step. Call it every frame.
    void Move(Vector3 position, bool isRun);

    /// Moves one step while looking at another point.
    void MoveAndLook(Vector3 position, Vector3 lookTarget, bool isRun);

    /// The next point on the path; the unit's own position if there is no path.
    Vector3 GetNextAgentPosition(Vector3 targetPosition);

    void StopMovement();

    /// Sets the condition under which the unit may cross spawn areas.
    void SetIsSpawnState(Func<bool> isSpawn);
}
