using R3;

namespace Korrin.UI;

/// A remark over somebody's head.
public sealed class WorldSpeechBubbleViewModel : ComponentViewModelBase
{
    /// Whom it follows; a fixed place if nobody.
    public ReactiveProperty<Transform?> TargetTransform { get; } = new();
    public ReactiveProperty<Vector3> TargetPosition { get; } = new();

    /// From the target to the point that the bubble floats at, in the world.
    public ReactiveProperty<Vector3> Offset { get; } = new();

    /// A term, or words.
    public ReactiveProperty<string> MessageId { get; } = new("");

    /// The remark is meant for the player, who can read it from any distance.
    public bool IsTold { get; init; }

    /// The remark goes unread once the hero has left the speaker behind.
    public bool IsByTheWay { get; init; }

    /// The remark goes as soon as the speaker leaves the picture.
    public bool IsSmallTalk { get; init; }

    /// The remark goes unread while a wall or a car hides the speaker.
    public bool IsChat { get; init; }
}
