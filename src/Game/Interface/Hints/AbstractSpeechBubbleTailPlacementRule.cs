namespace Korrin.UI;

/// Knows the outline of a bubble.
public abstract class AbstractSpeechBubbleTailPlacementRule : SceneComponent
{
    protected const float Epsilon = 0.0001f;

    /// The target is given from the middle of the body.
    public abstract SpeechBubbleTailPlacementResult Evaluate(Vector2 localTargetDelta, Vector2 bodySize);

    protected static Vector2 GetDirection(Vector2 localTargetDelta, Vector2 attachPoint)
    {
        var way = localTargetDelta - attachPoint;
        return way.LengthSquared() < Epsilon ? -Vector2.UnitY : Vector2.Normalize(way);
    }
}
