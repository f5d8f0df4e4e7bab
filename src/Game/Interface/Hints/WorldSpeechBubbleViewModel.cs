using R3;

namespace Korrin.UI;

/// A remark over a character's head.
public sealed class WorldSpeechBubbleViewModel : ComponentViewModelBase
{
    /// The character whom the bubble follows; if it is null, the bubble stays at a fixed place.
    public ReactiveProperty<Transform?> TargetTransform { get; } = new();
    public ReactiveProperty<Vector3> TargetPosition { get; } = new();

    /// From the target to the point where the bubble floats, in the world.
    public ReactiveProperty<Vector3> Offset { get; } = new();

    /// A term, or plain text.
    public ReactiveProperty<string> MessageId { get; } = new("");

    /// The line is meant for the player and can be read from any distance.
    public bool IsTold { get; init; }

    /// The bubble disappears, read or not, once the hero has left the speaker behind.
    public bool IsByTheWay { get; init; }

    /// The bubble disappears as soon as the speaker leaves the picture.
    public bool IsSmallTalk { get; init; }

    /// The bubble disappears, read or not, when a wall or a car hides the speaker.
    public bool IsChat { get; init; }
}
