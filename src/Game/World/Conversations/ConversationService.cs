using Korrin.UI;

namespace Korrin.World;

public interface IConversationService
{
    /// Whether the player has heard everything. False if the conversation was broken off.
    Task<bool> ShowConversation(ConversationId conversationId, Transform speaker);
}

public interface IConversationProvider
{
    /// The conversation on the screen.
    ConversationId? CurrentConversationId { get; }
}

/// Shows conversations as speech bubbles, one line after the other. Where the player has a choice, the conversation gets a screen of its
/// own.
public sealed class ConversationService(
    IConversationDatabaseConfiguration database,
    IUiHintService hints,
    IPlayerProvider playerProvider,
    IUINavigator navigator,
    IBotTargetsStorage botTargetsStorage,
    ICameraLockService cameraLockService,
    IWindowProvider windowProvider,
    IPointOfInterestVisibilityService marks,
    ISignalObservable signals,
    ICityCrowdService? crowd = null
) : IConversationService, IConversationProvider, INeedInitialize, IDisposable
{
    private readonly TalkView _view = new(cameraLockService, windowProvider, marks, crowd);
    private CancellationTokenSource _end = new();

    public ConversationId? CurrentConversationId { get; private set; }

    public void Initialize() => signals.Subscribe<MissionRestartSignal>(BreakOff);

    public void Dispose() => signals.Unsubscribe<MissionRestartSignal>(BreakOff);

    public async Task<bool> ShowConversation(ConversationId conversationId, Transform speaker)
    {
        var end = _end.Token;
        var conversation = database.GetConversation(conversationId);
        using var talk = TalkManners.Listen(playerProvider.Unit);
        if (playerProvider.Unit is { } player && player.Body.Transform != speaker)
        {
            TalkManners.Come(player, speaker.Position);
            if (TalkManners.StepOut(player, [speaker.Position]) is > 0 and var seconds)
                await Wait.Seconds(seconds);
            _view.Frame(player.Body, speaker.Position);
        }
        try
        {
            await (conversation.HasChoices ? Talk(conversationId, speaker) : Say(conversation, speaker, end));
            return !end.IsCancellationRequested;
        }
        finally
        {
            _view.Free();
        }
    }

    /// Ends the conversation, because the player is being moved to another place, together with the camera.
    private void BreakOff()
    {
        _end.Cancel();
        _end = new();
        _view.Free();
    }

    private async Task Say(ConversationDatabaseConfig.Conversation conversation, Transform speaker, CancellationToken end)
    {
        var count = 0;
        for (
            var lines = conversation.GetStartResponses();
            lines.Count > 0 && !end.IsCancellationRequested;
            lines = conversation.GetUnitResponses(lines[0].NextResponseIds)
        )
        {
            var line = lines[0];
            var isPlayer = line.UnitType == UnitTeam.Player;
            if (playerProvider.Unit is { } player)
                TalkManners.Meet(speaker.Find<Animator>(In.Children), player, isPlayer, count++);
            await hints.TellAsync(isPlayer ? playerProvider.Unit!.Body.Transform : speaker, line.LineLocalizedKey, end);
        }
    }

    private async Task Talk(ConversationId conversationId, Transform speaker)
    {
        CurrentConversationId = conversationId;
        var player = playerProvider.Unit;
        if (player is not null)
            TalkManners.Meet(speaker.Find<Animator>(In.Children), player, isPlayerSpeaking: false, line: 0);
        // Enemies do not attack the player during the talk.
        if (player is not null)
            botTargetsStorage.Remove(player);
        var screen = navigator.Show<ConversationScreenViewModel>();
        var settings = windowProvider.GetPopup<SettingsPopupViewModel>(asSingle: true);
        await Wait.While(() => navigator.IsEqualToLastWindow(screen) || navigator.IsEqualToLastWindow(settings));
        CurrentConversationId = null;
        if (player is { IsExist: true })
            botTargetsStorage.Add(player);
    }
}

public static class ConversationBindingUtility
{
    public static void BindConversations(Container container)
    {
        container.Bind<ConversationService>();
        container.Bind<ConversationDatabaseConfiguration>();
        container.Bind<UnitNamesConfiguration>();
        container.Bind<ConversationInfoProvider>();
        container.Bind<MissionMessagePresenter>();
    }
}
