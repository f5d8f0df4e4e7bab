using R3;

namespace Korrin.UI.ViewMediators;

/// Keeps a button for everything in the world that can be used; the key uses the first one, through the same gate as a pointer.
/// While the hero stands at a box, the key is the box's, and the others wait unseen.
public sealed class InteractablePopupViewMediator(
    IWindowProvider windowProvider,
    IInteractableButtonsService interactableButtonsService,
    IInteractableButtonViewService interactableButtonViewService,
    IInputManager inputManager,
    ISignalObservable signals
) : AbstractPopupViewMediator<InteractablePopupViewModel>(windowProvider)
{
    private const string InteractionAction = "Interaction";

    /// Seconds after a talk or a film for which the key may still be meant to go on with that.
    private const float Afterwards = 0.8f;

    /// Seconds that the thanks for a mission take, and from one press to the next of somebody who still taps through its end meanwhile.
    private const float Thanks = 8;
    private const float Hurry = 1.2f;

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

    protected override void OnInitialize(InteractablePopupViewModel viewModel)
    {
        _disposables.Add(interactableButtonsService.ActiveButtons.Added.Subscribe(change => AddButton(change.Item)));
        _disposables.Add(interactableButtonsService.ActiveButtons.Removed.Subscribe(change => RemoveButton(change.Item)));
        _boxes.ShowOpenBoxButton.AddListener(MakeRoom);
        viewModel.MakeInvisible.AddListener(BeginToWatch);
        viewModel.MakeVisible.AddListener(EndToWatch);
        signals.Subscribe<CampaignMissionCompleteStartSignal>(BeginThanks);
    }

    protected override void OnDispose()
    {
        _boxes.ShowOpenBoxButton.RemoveListener(MakeRoom);
        ViewModel.MakeInvisible.RemoveListener(BeginToWatch);
        ViewModel.MakeVisible.RemoveListener(EndToWatch);
        signals.Unsubscribe<CampaignMissionCompleteStartSignal>(BeginThanks);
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
            _watched = Clock.Now;
        _isWatching = false;
        if (_isBoxOffered)
            MakeRoom();
    }

    private void BeginThanks() => _thanked = Clock.Now;

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        if (state != ButtonState.Press || action != InteractionAction)
            return;
        var isHurried = Clock.Now - _lastPress < Hurry;
        _lastPress = Clock.Now;
        if (_isBoxOffered || _boxes.HasUsedPress || _isWatching || Clock.Now - _watched < Afterwards)
            return;
        if (isHurried && Clock.Now - _thanked < Thanks)
            return;
        if (interactableButtonsService.ActiveButtons is [var first, ..] && _activeButtons.TryGetValue(first, out var view))
            view.Click();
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
