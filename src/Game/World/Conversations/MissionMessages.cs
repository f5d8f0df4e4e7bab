namespace Korrin.World;

public sealed class MessageId(string? value = "") : StringEntityId<MessageId>(value);

public sealed class MessageCategoryId(string? value = "") : StringEntityId<MessageCategoryId>(value);

/// A radio message.
public sealed record MessageData
{
    public required string Id { get; init; }
    public required LocalizationId Author { get; init; }
    public required LocalizationId Message { get; init; }
}

public sealed record MessageCategoryData
{
    public required string CategoryId { get; init; }
    public IReadOnlyList<string> Messages { get; init; } = [];
}

public interface IMissionMessageConfigurations
{
    /// Seconds that a message stays.
    float WalkieTalkieShowTime { get; }

    /// Seconds from the offer of the story's next mission to the first message, and between two.
    Interval Pause { get; }
    MessageData GetMessage(MessageId messageId);
    MessageData GetRandom(MessageCategoryId categoryId, IRandomService randomService);
}

public sealed class MissionMessageConfigurations : Asset, IMissionMessageConfigurations
{
    public IReadOnlyList<MessageData> MessagesDatabase { get; init; } = [];
    public IReadOnlyList<MessageCategoryData> CategoryDatabase { get; init; } = [];
    public float WalkieTalkieShowTime { get; init; } = 8;
    public Interval Pause { get; init; } = new(70, 160);

    public MessageData GetMessage(MessageId messageId)
    {
        AssertUtils.NotNull(messageId, nameof(messageId));
        return MessagesDatabase.FirstOrDefault(message => message.Id == messageId.ToString())
            ?? throw new ArgumentNullException($"Mission message with Id:{messageId}");
    }

    public MessageData GetRandom(MessageCategoryId categoryId, IRandomService randomService)
    {
        AssertUtils.NotNull(categoryId, nameof(categoryId));
        var category =
            CategoryDatabase.FirstOrDefault(known => known.CategoryId == categoryId.ToString())
            ?? throw new ArgumentNullException($"Category message with Id:{categoryId}");
        return GetMessage(new(category.Messages[randomService.Range(0, category.Messages.Count)]));
    }
}

/// Shows the city radio's messages, which belong to no mission, while the player is travelling. Never during a fight, a talk, a cutscene or
/// another message, nor in the halls below the city. Each is shown once in a session. A mission's own messages are actions in its document.
public sealed class MissionMessagePresenter(
    IMissionMessageConfigurations configurations,
    ISignalObservable signalObservable,
    ISignalObserver signalObserver,
    IPlayerInBattleStatusProvider battle,
    IViewNavigationTrackingService views,
    WatchedScenes watched
) : IInitialize, IDisposable
{
    private static readonly MessageCategoryId OnAir = new("OnAir");

    private readonly CoroutineContainer _radio = new();
    private readonly HashSet<string> _told = [];
    private double _isSpokenUntil;

    public void Initialize()
    {
        signalObservable.Subscribe<GameplayLoopStartedSignal>(OnSideActivityStart);
        signalObservable.Subscribe<WalkieTalkieMessageSignal>(Hear);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<GameplayLoopStartedSignal>(OnSideActivityStart);
        signalObservable.Unsubscribe<WalkieTalkieMessageSignal>(Hear);
        _radio.Stop();
    }

    /// Begins to count the pause anew, each time that the story offers its next mission. Side activities do not matter.
    private void OnSideActivityStart() => _radio.Start(Talk());

    private void Hear(WalkieTalkieMessageSignal message) => _isSpokenUntil = Clock.Now + message.Duration;

    private Routine Talk()
    {
        var dice = RandomServiceProvider.GetDefault();
        while (true)
        {
            yield return Wait.Seconds(dice.Range(configurations.Pause.Min, configurations.Pause.Max));
            var isListening = Clock.Now < _isSpokenUntil || watched.IsHeroTaken;
            if (battle.IsInBattle.CurrentValue || !views.IsCurrentViewBattleScreen || isListening || Graphics.Air.Room is not null)
                continue;
            var message = configurations.GetRandom(OnAir, dice);
            if (!_told.Add(message.Id))
                continue;
            signalObserver.Fire(new WalkieTalkieMessageSignal(message.Author, message.Message, configurations.WalkieTalkieShowTime));
        }
    }
}
