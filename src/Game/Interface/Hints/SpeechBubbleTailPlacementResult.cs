namespace Korrin.UI;

/// Where the tail is attached, from the middle of the bubble's body, and in which direction it points.
public readonly record struct SpeechBubbleTailPlacementResult(Vector2 AttachPoint, Vector2 Direction);
