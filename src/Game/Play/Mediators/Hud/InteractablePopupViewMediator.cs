using R3;

namespace Korrin.UI.ViewMediators;

/// Keeps a button for everything in the world that can be used; the key uses the nearest one, through the same gate as a pointer.
/// While the hero stands at a box, the key is the box's, and the others wait unseen.
public sealed class InteractablePopupViewMediator(
    IWindowProvider windowProvider,
    IInteractableButtonsService interactableButtonsService,
    IInteractableButtonViewService interactableButtonViewService,
    IInputManager inputManager,
    IPlayerProvider playerProvider,
    PendingThanks thanks
) : AbstractPopupViewMediator<InteractablePopupViewModel>(windowProvider), ITick
{
    private const string InteractionAction = "Interaction";

    /// Seconds after a talk or a film for which the key may still be meant to go on with that.
    private const float Afterwards = 0.8f;

    /// Seconds from one press to the next of somebody who still taps through the end of a mission or job, and after its thanks for which he may.
    private const float Hurry = 1.2f;
    private const float Thanked = 4;

    /// Metres by which another thing has to be nearer before it gets the key.
    private const float Nearer = 0.5f;

    private readonly Dictionary<IInteractableButton, IInteractableButtonView> _activeButtons = [];
    private readonly List<IDisposable> _disposables = [];
    private readonly LootBoxPopupViewModel _boxes = windowProvider.GetPopup<LootBoxPopupViewModel>(true);
    private bool _isBoxOffered;
    private bool _isMakingRoom;

    /// Whether the player only watches something: then nothing is offered, and the key does nothing.
    private bool _isWatching;
    private double _watched = double.NegativeInfinity;
    private double _thanked = double.NegativeInfinity;
    private double _lastPress = double.NegativeInfinity;
    private double _pressBefore = double.NegativeInfinity;

    /// Also hears presses that are meant for a scene or a window.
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
        if (state != ButtonState.Press || action != InteractionAction)
            return;
        // Real time: a film that is skipped may run on quickly, unseen.
        var now = Clock.RealNow;
        if (_isBoxOffered || _boxes.HasUsedPress || _isWatching || now - _watched < Afterwards)
            return;
        var before = _lastPress < now ? _lastPress : _pressBefore;
        if (now - before < Hurry && now - _thanked < Thanked)
            return;
        if (interactableButtonsService.ActiveButtons is [var first, ..] && _activeButtons.TryGetValue(first, out var view))
            view.Click();
    }

    /// There is one key only, and the first button has it.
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
        // A button may have been offered twice: it goes with the last offer.
        if (!interactableButtonsService.ActiveButtons.Contains(button) && _activeButtons.Remove(button, out var view))
            view.Dispose();
    }
}
