using R3;

namespace Korrin.UI.ViewMediators;

/// Keeps a button for each usable thing in the world. The key uses the nearest one, by the same check as a click. While the hero stands at
/// a container, the key opens that, and the other buttons are hidden.
public sealed class InteractablePopupViewMediator(
    IWindowProvider windowProvider,
    IInteractableButtonsService interactableButtonsService,
    IInteractableButtonViewService interactableButtonViewService,
    IInputManager inputManager,
    IPlayerProvider playerProvider,
    PendingThanks thanks,
    IHeroHands hands
) : AbstractPopupViewMediator<InteractablePopupViewModel>(windowProvider), ITick
{
    private const string InteractionAction = "Interaction";

    /// Seconds after a talk or cutscene in which the key is ignored, because the press may still be meant to continue that.
    private const float Afterwards = 0.8f;

    /// Seconds between two presses that count as fast tapping at the end of a mission, and seconds after the mission's thanks in which such
    /// presses are ignored.
    private const float Hurry = 1.2f;
    private const float Thanked = 4;

    /// How many metres nearer another thing has to be before it gets the key.
    private const float Nearer = 0.5f;

    private readonly Dictionary<IInteractableButton, IInteractableButtonView> _activeButtons = [];
    private readonly List<IDisposable> _disposables = [];
    private readonly LootBoxPopupViewModel _boxes = windowProvider.GetPopup<LootBoxPopupViewModel>(true);
    private bool _isBoxOffered;
    private bool _isMakingRoom;

    /// Whether the player only watches: then no button is shown, and the key has no effect.
    private bool _isWatching;
    private double _watched = double.NegativeInfinity;
    private double _thanked = double.NegativeInfinity;
    private double _lastPress = double.NegativeInfinity;
    private double _pressBefore = double.NegativeInfinity;

    /// Also notes presses that are meant for a scene or a window.
    public void Tick()
    {
        PutNearestFirst();
        if (!Input.Action(InteractionAction).IsPressed)
            return;
        _pressBefore = _lastPress;
        _lastPress = Clock.RealNow;
        if (thanks.IsAny)
            _thanked = Clock.RealNow;
    }

    protected override void OnInitialize(InteractablePopupViewModel viewModel)
    {
        _disposables.Add(interactableButtonsService.ActiveButtons.Added.Subscribe(change => AddButton(change.Item)));
        _disposables.Add(interactableButtonsService.ActiveButtons.Removed.Subscribe(change => RemoveButton(change.Item)));
        _boxes.ShowOpenBoxButton.AddListener(MakeRoom);
        viewModel.MakeInvisible.AddListener(BeginToWatch);
        viewModel.MakeVisible.AddListener(EndToWatch);
    }

    protected override void OnDispose()
    {
        _boxes.ShowOpenBoxButton.RemoveListener(MakeRoom);
        ViewModel.MakeInvisible.RemoveListener(BeginToWatch);
        ViewModel.MakeVisible.RemoveListener(EndToWatch);
        foreach (var subscription in _disposables)
            subscription.Dispose();
        _disposables.Clear();
    }

    protected override void OnEnable()
    {
        inputManager.States.OnSetState -= HandleInputEvent;
        inputManager.States.OnSetState += HandleInputEvent;
    }

    protected override void OnDisable() => inputManager.States.OnSetState -= HandleInputEvent;

    private void MakeRoom(bool isBoxOffered, bool isAdsEnabled, string label)
    {
        _isBoxOffered = isBoxOffered;
        MakeRoom();
    }

    private void MakeRoom()
    {
        if (_isWatching)
            return;
        _isMakingRoom = true;
        (_isBoxOffered ? ViewModel.MakeInvisible : ViewModel.MakeVisible).Execute();
        _isMakingRoom = false;
    }

    private void BeginToWatch() => _isWatching |= !_isMakingRoom;

    private void EndToWatch()
    {
        if (_isMakingRoom)
            return;
        if (_isWatching)
            _watched = Clock.RealNow;
        _isWatching = false;
        if (_isBoxOffered)
            MakeRoom();
    }

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // In the dark nothing can be used: the story may have begun, and the hero would go into it with a rope in his hands.
        if (state != ButtonState.Press || action != InteractionAction || !hands.MayPause)
            return;
        // A key that is still held was pressed in the window before, such as that of a match.
        if (Input.Action(InteractionAction) is { IsDown: true, IsPressed: false })
            return;
        // Measured in real time: a skipped cutscene may run fast and unseen.
        var now = Clock.RealNow;
        if (_isBoxOffered || _boxes.HasUsedPress || _isWatching || now - _watched < Afterwards)
            return;
        var before = _lastPress < now ? _lastPress : _pressBefore;
        if (now - before < Hurry && now - _thanked < Thanked)
            return;
        if (interactableButtonsService.ActiveButtons is [var first, ..] && _activeButtons.TryGetValue(first, out var view))
            view.Click();
    }

    /// There is only one key, and the first button has it.
    private void PutNearestFirst()
    {
        var buttons = interactableButtonsService.ActiveButtons;
        if (buttons.Count < 2 || _isWatching || playerProvider.Unit is not { IsExist: true } player)
            return;
        var nearest = buttons.MinBy(FindDistance)!;
        if (FindDistance(nearest) + Nearer > FindDistance(buttons[0]))
            return;
        foreach (var other in buttons.Where(button => button != nearest).ToArray())
        {
            buttons.Remove(other);
            buttons.Add(other);
        }

        float FindDistance(IInteractableButton button) =>
            Vector3.Distance(button.PositionProvider.PurePosition.Flat, player.Body.Position.Flat);
    }

    private void AddButton(IInteractableButton button)
    {
        if (!_activeButtons.ContainsKey(button))
            _activeButtons[button] = interactableButtonViewService.CreateInteractableButtonView(button);
    }

    private void RemoveButton(IInteractableButton button)
    {
        // The same button may have been added twice: it is removed with the last one.
        if (!interactableButtonsService.ActiveButtons.Contains(button) && _activeButtons.Remove(button, out var view))
            view.Dispose();
    }
}
