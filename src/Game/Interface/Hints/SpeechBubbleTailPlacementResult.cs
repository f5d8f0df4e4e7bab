namespace Korrin.UI;

/// Where a tail leaves the outline, measured from the middle of the body, and which way it points.
public readonly record struct SpeechBubbleTailPlacementResult(Vector2 AttachPoint, Vector2 Direction);
