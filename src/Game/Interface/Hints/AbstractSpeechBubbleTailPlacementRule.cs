namespace Korrin.UI;

/// Finds the place of a speech bubble's tail on the bubble's outline.
public abstract class AbstractSpeechBubbleTailPlacementRule : SceneComponent
{
    protected const float Epsilon = 0.0001f;

    /// The target is given relative to the middle of the bubble's body.
    public abstract SpeechBubbleTailPlacementResult Evaluate(Vector2 localTargetDelta, Vector2 bodySize);

    protected static Vector2 GetDirection(Vector2 localTargetDelta, Vector2 attachPoint)
    {
        var way = localTargetDelta - attachPoint;
        return way.LengthSquared() < Epsilon ? -Vector2.UnitY : Vector2.Normalize(way);
    }
}
