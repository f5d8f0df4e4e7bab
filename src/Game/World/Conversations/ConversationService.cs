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

/// Shows conversations on a screen of their own, and the two speakers behind it.
public sealed class ConversationService(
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

    /// Grows whenever conversations are broken off, also one that is about to begin. Two may be on the screen at once, and end together.
    private int _brokenOff;

    public ConversationId? CurrentConversationId { get; private set; }

    public void Initialize() => signals.Subscribe<IRestartSignal>(BreakOff);

    public void Dispose() => signals.Unsubscribe<IRestartSignal>(BreakOff);

    public async Task<bool> ShowConversation(ConversationId conversationId, Transform speaker)
    {
        using var talk = TalkManners.Listen(playerProvider.Unit);
        if (playerProvider.Unit is { } player && player.Body.Transform != speaker)
        {
            TalkManners.Come(player, speaker.Position);
            var brokenOff = _brokenOff;
            if (TalkManners.StepOut(player, [speaker.Position]) is > 0 and var seconds)
                await Wait.Seconds(seconds);
            if (_brokenOff != brokenOff)
                return false;
            _view.Frame(player.Body, speaker.Position);
        }
        try
        {
            return await Talk(conversationId, speaker);
        }
        finally
        {
            _view.Free();
        }
    }

    /// Ends the conversation, because the player is being moved to another place, together with the camera.
    private void BreakOff()
    {
        _brokenOff++;
        if (CurrentConversationId is null)
            return;
        CurrentConversationId = null;
        _view.Free();
        if (navigator.IsEqualToLastWindow(windowProvider.GetScreen<ConversationScreenViewModel>()))
            navigator.Show<BattleScreenViewModel>();
    }

    private async Task<bool> Talk(ConversationId conversationId, Transform speaker)
    {
        CurrentConversationId = conversationId;
        var brokenOff = _brokenOff;
        var player = playerProvider.Unit;
        // Enemies do not attack the player during the talk.
        if (player is not null)
            botTargetsStorage.Remove(player);
        var screen = windowProvider.GetScreen<ConversationScreenViewModel>();
        var settings = windowProvider.GetPopup<SettingsPopupViewModel>(asSingle: true);
        var count = 0;
        screen.ShowDialog.AddListener(Meet);
        navigator.Show(screen);
        windowProvider.GetPopup<ResourcesPopupViewModel>(asSingle: true).MakeVisible.Execute(); // the purse stays in its corner
        await Wait.While(() => navigator.IsEqualToLastWindow(screen) || navigator.IsEqualToLastWindow(settings));
        screen.ShowDialog.RemoveListener(Meet);
        CurrentConversationId = null;
        if (player is { IsExist: true })
            botTargetsStorage.Add(player);
        return _brokenOff == brokenOff;

        void Meet(ConversationResponseData line)
        {
            if (playerProvider.Unit is { } hero)
                TalkManners.Meet(speaker.Find<Animator>(In.Children), hero, line.IsPlayer, count++);
        }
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
