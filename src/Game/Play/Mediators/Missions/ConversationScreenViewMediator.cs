/*
 * Walks through a conversation from the database, with _currentResponses as its position: no
 * response ends it, a single one is spoken, and several become buttons. Enable loads the start
 * responses, and the view model then drives the loop by asking for the next line or reporting a
 * clicked answer. Opening the settings leaves the position untouched, so that the next Enable can
 * resume there. _isActive keeps commands and repeated calls from acting while the view is closed.
 */
namespace Korrin.UI.ViewMediators;

/// Runs a conversation line by line. Where several answers are possible, the player chooses.
public sealed class ConversationScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IConversationDatabaseConfiguration conversationDatabase,
    IConfigProviderService configs,
    IAssetDatabase assetDatabase,
    IUINavigator navigator,
    IConversationProvider conversationProvider,
    IConversationInfoProvider conversationInfoProvider,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPlayerProvider playerProvider,
    ISpeechService speech,
    IHeroHands hands
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize, ITick, IDisposable
{
    private ConversationScreenViewModel _conversationScreenViewModel = null!;
    private ConversationDatabaseConfig.Conversation _currentConversation = null!;
    private ConversationDatabaseConfig.UnitResponse? _currentUnitResponse;
    private List<ConversationDatabaseConfig.UnitResponse> _currentResponses = [];
    private bool _isActive;

    /// Whether the settings were opened during the conversation, which continues afterwards.
    private bool _isInterrupted;

    public void Initialize()
    {
        var model = _conversationScreenViewModel = windowModelsFactory.BuildFor<ConversationScreenViewModel>(this);
        model.ClickShortAnswerButton.AddListener(ClickButton);
        model.RequestNextAction.AddListener(StartNextResponse);
        var typing = configs.Get<ConversationTypingConfig>() ?? new();
        model.TypingDelay.Value = typing.TypingDelay;
        model.WaitingTime.Value = typing.WaitingTime;
        Texts.LanguageChanged += model.ChangeLocalization.Execute;
    }

    public void Dispose()
    {
        // The field is still null, despite its type, if Initialize has not run.
        if (_conversationScreenViewModel is { } model)
            Texts.LanguageChanged -= model.ChangeLocalization.Execute;
    }

    public void Tick()
    {
        // Comes before the early return because the view may be inactive while the settings are
        // open. If the conversation ends meanwhile, the flag is dropped and the next one begins
        // with its start responses.
        _isInterrupted &= conversationProvider.CurrentConversationId is not null;
        if (!_isActive || !hands.MayPause || !WorldInput.IsPressed("OpenSettings"))
            return;
        // Set before the settings are shown, so that it is in place whenever Enable runs again.
        _isInterrupted = true;
        navigator.Show<SettingsPopupViewModel>(asSingle: true);
    }

    public override void Enable()
    {
        if (_isActive)
            return;
        if (conversationProvider.CurrentConversationId is not { } conversation)
        {
            // The battle screen is shown instead, so that going back does not open a conversation that is over.
            navigator.Show<BattleScreenViewModel>();
            return;
        }
        base.Enable();
        _isActive = true;
        _conversationScreenViewModel.Show.Execute(null);
        // After an interruption the old responses are kept: a single line is shown and spoken
        // again, and a choice is offered again.
        if (!_isInterrupted)
        {
            _currentConversation = conversationDatabase.GetConversation(conversation);
            _currentUnitResponse = null;
            _currentResponses = _currentConversation.GetStartResponses();
        }
        _isInterrupted = false;
        HandleCurrentUnitResponses();
    }

    public override void Disable()
    {
        // Also covers an Enable that found no conversation: it never called the base, so there is
        // nothing to undo.
        if (!_isActive)
            return;
        base.Disable();
        _isActive = false;
    }

    /// Shows the possible answers. The line before stays visible, unless the hero said it.
    private void HandleCurrentUnitResponses()
    {
        _conversationScreenViewModel.HideAnswerButtons.Execute();
        if (_currentResponses is [])
            navigator.Show<BattleScreenViewModel>();
        else if (_currentResponses is [var only])
            ShowDialog(only);
        else
        {
            for (var i = 0; i < _currentResponses.Count; i++)
                _conversationScreenViewModel.SetShortAnswer.Execute(
                    new(assetDatabase.GetSprite(_currentResponses[i].ActionIcon), _currentResponses[i].ShortLineLocalizedKey.ToString()!),
                    i
                );
            // Without a line before, or after one by the hero, the dialog is hidden. A line by
            // somebody else stays, so that the player can read what the answers refer to.
            if (_currentUnitResponse is null or { UnitType: UnitTeam.Player })
                _conversationScreenViewModel.HideDialog.Execute();
        }
    }

    private void ShowDialog(ConversationDatabaseConfig.UnitResponse line)
    {
        _currentUnitResponse = line;
        _conversationScreenViewModel.HideAnswerButtons.Execute();
        var name = conversationInfoProvider.GetUnitName(line.UnitType, line.UnitId);
        _conversationScreenViewModel.ShowDialog.Execute(
            new(name.ToString()!, line.LineLocalizedKey.ToString()!, line.UnitType == UnitTeam.Player)
        );
        // The hero speaks under the preset id of the player's current unit, others under the id in
        // the line. If there is no such id, the speaker is an empty string.
        speech.Say(
            (line.UnitType == UnitTeam.Player ? playerProvider.Unit?.Stats.Preset.Id : line.UnitId)?.ToString() ?? "",
            line.LineLocalizedKey,
            null
        );
    }

    private void StartNextResponse()
    {
        if (!_isActive)
            return;
        // The next ids come from the line shown last, so ShowDialog must have run before. If they
        // lead to no response, the battle screen follows.
        _currentResponses = _currentConversation.GetUnitResponses(_currentUnitResponse!.NextResponseIds);
        HandleCurrentUnitResponses();
    }

    private void ClickButton(int place)
    {
        // The list shrinks to the chosen answer, so that a return from the settings repeats this
        // line and not the choice. With three answers, place 1 leaves only the second.
        _currentResponses = [_currentResponses[place]];
        ShowDialog(_currentResponses[0]);
    }
}
