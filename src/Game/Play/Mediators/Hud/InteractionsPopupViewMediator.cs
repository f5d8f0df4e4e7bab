/*
 * Tracks the object whose zone the hero has entered and runs its interaction. The enter signal
 * stores the object, then either starts it at once or offers the button. A click and the key both
 * end in OnInteractionClicked, which calls Interact or reports a failure. _used marks the object
 * while its interaction runs and blocks a second one. Changes of battle status, object state and
 * zone go through Offer, which sets the button and IsKeyTaken together.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// Shows a button for the thing beside the hero; a click or the key uses it.
public sealed class InteractionsPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    ISignalBus signalBus,
    IInputManager inputManager,
    IPlayerInBattleStatusProvider battle,
    IHeroHands hands,
    IInteractableButtonsService otherButtons
) : IViewMediator, INeedInitialize, IDisposable
{
    private const string InteractionAction = "Interaction";

    private InteractionsPopupViewModel _interactionsPopup = null!;
    private LootBoxPopupViewModel _lootBoxPopupViewModel = null!;
    private IDisposable? _battleListener;
    /// <summary>
    /// The object of the current zone and the one in use can differ, because the hero may leave the
    /// zone while an interaction is still running.
    /// </summary>
    private IInteractableObject? _currentInteractionObject;
    private IInteractableObject? _used;
    private bool _isActive;
    private bool _isBoxOffered;

    /// Things that do not start by themselves, such as a seat or a game to watch, cannot be used during a fight.
    private bool IsKeptByFight => battle.IsInBattle.CurrentValue && _currentInteractionObject is { CanAutoStart: false };

    public void Initialize()
    {
        _interactionsPopup = windowModelsFactory.BuildFor<InteractionsPopupViewModel>(this);
        _lootBoxPopupViewModel = windowModelsFactory.Build<LootBoxPopupViewModel>(asSingle: true);
        _interactionsPopup.InteractionClick.AddListener(OnInteractionClicked);
        _lootBoxPopupViewModel.ShowOpenBoxButton.AddListener(ShowOpenBoxButton);
        signalBus.Subscribe<UnitEnterToInteractionZoneSignal>(OnUnitEnterToInteractionSignal);
        signalBus.Subscribe<UnitLeaveInteractionZoneSignal>(OnUnitLeaveInteractionSignal);
        signalBus.Subscribe<InteractableObjectStateChangedSignal>(OnInteractableObjectChangeState);
        signalBus.Subscribe<IRestartSignal>(Leave);
        _battleListener = battle.IsInBattle.Subscribe(_ => OfferAgain());
    }

    public void Dispose()
    {
        _battleListener?.Dispose();
        _lootBoxPopupViewModel?.ShowOpenBoxButton.RemoveListener(ShowOpenBoxButton);
        signalBus.Unsubscribe<UnitEnterToInteractionZoneSignal>(OnUnitEnterToInteractionSignal);
        signalBus.Unsubscribe<UnitLeaveInteractionZoneSignal>(OnUnitLeaveInteractionSignal);
        signalBus.Unsubscribe<InteractableObjectStateChangedSignal>(OnInteractableObjectChangeState);
        signalBus.Unsubscribe<IRestartSignal>(Leave);
    }

    public void Enable()
    {
        if (_isActive)
            return;
        _interactionsPopup.Show.Execute(null);
        _isActive = true;
        inputManager.States.OnSetState += HandleInputEvent;
    }

    public void Disable()
    {
        if (!_isActive)
            return;
        _isActive = false;
        inputManager.States.OnSetState -= HandleInputEvent;
    }

    private void ShowOpenBoxButton(bool isShown, bool isAdsEnabled, string label)
    {
        _isBoxOffered = isShown;
        _interactionsPopup.MoveVertical.Execute(isShown);
    }

    private void HandleInputEvent(string action, ButtonState state, float duration)
    {
        // A container at the same place comes first: one press must not do two things.
        if (state != ButtonState.Press || action != InteractionAction || _isBoxOffered || _lootBoxPopupViewModel.HasUsedPress)
            return;
        if (_currentInteractionObject is not null && hands.MayPause)
            OnInteractionClicked();
    }

    private void OnUnitEnterToInteractionSignal(UnitEnterToInteractionZoneSignal signal)
    {
        var entered = _currentInteractionObject = signal.InteractableObject;
        _interactionsPopup.InteractionButtonLabel.Value = entered.InteractionLabel.ToString() ?? "";
        _interactionsPopup.IsImageEnabled.Value = !entered.CanInteract;
        _interactionsPopup.IsCarInImageEnabled.Value = false;
        // The label is already set by now, so a later state change signal only has to show the
        // button.
        if (!entered.IsInteractable)
            return;
        if (entered.CanAutoStart)
            Interact(entered).Forget();
        else
            OfferAgain();
    }

    private void OnUnitLeaveInteractionSignal(UnitLeaveInteractionZoneSignal signal)
    {
        // Zones may overlap: after entering A and then B, leaving A must not clear B.
        if (signal.InteractableObject != _currentInteractionObject)
            return;
        _currentInteractionObject = null;
        Offer(false);
    }

    private void OnInteractableObjectChangeState(InteractableObjectStateChangedSignal signal)
    {
        if (signal.InteractableObject == _currentInteractionObject)
            Offer(signal.IsInteractable && !IsKeptByFight);
    }

    private void OnInteractionClicked()
    {
        if (_used is not null || IsKeptByFight || _currentInteractionObject is not { IsInteractable: true } chosen)
            return;
        // An object can be interactable and still refuse: the button then stays, and a click only
        // fires the failure signal.
        if (chosen.CanInteract)
            Interact(chosen).Forget();
        else
            signalBus.Fire(new InteractionWithObjectFailedSignal(chosen));
    }

    /// Uses the thing. Its button is hidden meanwhile.
    private async Task Interact(IInteractableObject chosen)
    {
        // Set before Offer(false), so the button disappears while IsKeyTaken stays true.
        _used = chosen;
        Offer(false);
        try
        {
            await chosen.StartInteraction();
        }
        finally
        {
            // Cleared before Offer(false), which now also frees the key. This happens even if the
            // interaction throws, as otherwise no further one could start.
            _used = null;
            Offer(false);
        }
        // The hero may have left or reached another object meanwhile, so the button returns only
        // for the same one.
        if (chosen == _currentInteractionObject)
            OfferAgain();
        await chosen.StartIdle();
    }

    /// <summary>
    /// Only asks the object to stop; _used is cleared by Interact once StartInteraction has ended.
    /// </summary>
    private void Leave() => _used?.StopInteraction();

    private void OfferAgain()
    {
        // Runs on each battle change: for a seat in reach, the start of a fight hides the button
        // and its end brings it back. An object in use is left alone.
        if (_used is null && _currentInteractionObject is { IsInteractable: true, CanAutoStart: false })
            Offer(!IsKeptByFight);
    }

    /// Shows or hides the button. The key belongs to the thing also while it is in use: one press must not do two things.
    private void Offer(bool isOffered)
    {
        _interactionsPopup.SetActiveButton.Execute(isOffered);
        otherButtons.IsKeyTaken = isOffered || _used is not null;
    }
}
