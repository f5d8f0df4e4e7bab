/*
 * Makes a unit something the player can walk up to and talk with. A trigger detector reports who
 * comes and goes, and the player's arrival and departure are passed on as signals. Construct has
 * to run before the component is enabled, and SetConfiguration before StartIdle or
 * StartInteraction. Idle actions loop and start actions run once; both go through Play, each with
 * its own cancellation source, so either can be stopped alone. The flag _isUnitInInteractionArea
 * remembers whether the player is inside, also when another hero takes over.
 */
namespace Korrin.Units.CoreUnit.Interaction;

/// Lets the player talk to the unit when near. Who uses it sets name and actions, and switches it on.
public sealed class UnitInteractionController : UnitSceneComponent, IInteractableObject
{
    private const string DetectorName = "UnitInteractionController_CollisionDetector", AnchorName = "InteractionIndicatorViewAnchor";

    private ISignalObserver _signalObserver = null!;
    private Container _container = null!;
    private IPlayerProvider _playerProvider = null!;
    private UnitInteractionConfiguration? _configuration;
    private CancellationTokenSource? _idle, _interaction;
    private bool _isUnitInInteractionArea, _disabledIdleActions;

    public Vector3 IndicatorViewOffset { get; init; } = new(0, 2.2f, 0);
    public LocalizationId InteractionLabel { get; init; } = new();
    /// Made when there is none.
    public TriggerCollisionDetector Detector { get; set; } = null!;

    public string Name { get; set; } = "";
    public bool IsInteractable => Detector.IsActive;
    public Vector3 Position => Transform.Position;
    public Transform IndicatorAnchor { get; private set; } = null!;
    public bool CanAutoStart => true;
    public bool CanInteract => true;

    public void Construct(ISignalObserver signalObserver, Container container, IPlayerProvider playerProvider)
    {
        (_signalObserver, _container, _playerProvider) = (signalObserver, container, playerProvider);
        // A detector given beforehand is kept. It must exist before SetInteractionState below,
        // which writes to it.
        Detector ??= Unit.AddTriggerDetector(DetectorName);
        IndicatorAnchor = new SceneObject(AnchorName, Unit.Body.Transform).Transform;
        IndicatorAnchor.LocalPosition = IndicatorViewOffset;
        _playerProvider.OnSpawnPlayer += OnPlayerSpawned;
        SetInteractionState(false);
    }

    public void SetConfiguration(UnitInteractionConfiguration configuration)
    {
        _configuration = configuration;
        // The actions get their services and their unit here, before Play can invoke them.
        configuration.Initialize(_container, Unit);
    }

    public void SetInteractionState(bool isInteractable)
    {
        // Switching off also ends running actions; switching on starts none, that is left to the
        // caller.
        if (!isInteractable)
        {
            StopIdle();
            StopInteraction();
        }
        // IsInteractable reads this value, so it is set before the signal and listeners already
        // see the new state.
        Detector.IsActive = isInteractable;
        _signalObserver.Fire(new InteractableObjectStateChangedSignal(this, isInteractable));
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => Transform.Place = new(position, rotation);

    /// Over and over, until stopped.
    public async Task StartIdle()
    {
        if (_disabledIdleActions) return;
        AssertUtils.NotNull(_configuration, nameof(_configuration));
        // Ends an earlier loop first, so that two never drive the unit at once. The new source is
        // linked to Gone, which therefore ends the loop as well.
        StopIdle();
        _idle = CancellationTokenSource.CreateLinkedTokenSource(Gone);
        await Play(_configuration.IdleActions, _idle.Token, loop: true);
    }

    /// Once. The caller starts idling again.
    public async Task StartInteraction()
    {
        AssertUtils.NotNull(_configuration, nameof(_configuration));
        StopInteraction();
        // Idle actions and start actions would otherwise play over each other on the same unit.
        StopIdle();
        var fields = new Dictionary<string, object?> { ["InteractableObjectName"] = Name };
        Analytics.SendAttributionEvent("ChatStarted", fields);
        _interaction = CancellationTokenSource.CreateLinkedTokenSource(Gone);
        await Play(_configuration.StartActions, _interaction.Token, loop: false);
        Analytics.SendAttributionEvent("ChatFinished", fields);
    }

    public void StopIdle() => _idle?.Cancel();
    public void StopInteraction() => _interaction?.Cancel();

    public void DisableIdleActions()
    {
        // Nothing in this class clears the flag again, so each later StartIdle returns at once.
        _disabledIdleActions = true;
        StopIdle();
    }

    protected override void OnEnabled()
    {
        Detector.OnContactEnter += TriggerEnter;
        Detector.OnContactExit += TriggerExit;
    }

    protected override void OnDisabled()
    {
        Detector.OnContactEnter -= TriggerEnter;
        Detector.OnContactExit -= TriggerExit;
        // The exit handler has just been removed, so a player still inside would never be reported
        // as leaving; it is done here by hand.
        if (_isUnitInInteractionArea && _playerProvider.Unit is { } player) UnitLeaveArea(player);
    }

    /// <summary>
    /// The provider is null when the component goes before Construct has run.
    /// </summary>
    protected override void OnGone() => _playerProvider?.OnSpawnPlayer -= OnPlayerSpawned;

    /// Being stopped is no error.
    private static async Task Play(IReadOnlyList<IInteractionAction> actions, CancellationToken token, bool loop)
    {
        // Cancellation by this token ends the task normally, so the awaiting method carries on
        // after a stop. Other exceptions, and cancellation from elsewhere, still reach the caller.
        try
        {
            // The list is run at least once. With an empty list a loop waits one frame and ends
            // instead of spinning for ever.
            do
            {
                foreach (var action in actions) await action.Invoke(token);
                // Actions that take no time must not stop the game.
                if (loop) await Wait.Frame.With(token);
            }
            while (loop && actions.Count > 0);
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested) { }
    }

    private void TriggerEnter(SceneObject other)
    {
        if (FindPlayer(other) is { } player) UnitEnterArea(player);
    }

    private void TriggerExit(SceneObject other)
    {
        if (FindPlayer(other) is { } player) UnitLeaveArea(player);
    }

    /// <summary>
    /// The layer is compared first, which spares the component search for other objects; the team
    /// then rules out units that are not the player's.
    /// </summary>
    private static IUnit? FindPlayer(SceneObject other) =>
        other.Layer == UnitUtils.PlayerLayer && other.Find<IUnit>() is { Team: UnitTeam.Player } unit ? unit : null;

    private void UnitEnterArea(IUnit unit)
    {
        _isUnitInInteractionArea = true;
        _signalObserver.Fire(new UnitEnterToInteractionZoneSignal(unit, this));
    }

    private void UnitLeaveArea(IUnit unit)
    {
        _signalObserver.Fire(new UnitLeaveInteractionZoneSignal(unit, this));
        _isUnitInInteractionArea = false;
    }

    /// Another hero took the place of the one who stood here.
    private void OnPlayerSpawned(IUnit unit)
    {
        // Needed only when the former hero stood inside. The new one is tested by its own
        // position: inside, it is announced as entering; outside, as leaving, which clears the
        // flag.
        if (!_isUnitInInteractionArea) return;
        if (IsUnitInInteractionArea(unit)) UnitEnterArea(unit);
        else UnitLeaveArea(unit);
    }

    private bool IsUnitInInteractionArea(IUnit unit)
    {
        var capsule = Shape.Capsule(unit.Body.Radius, unit.Body.Height);
        Span<Collider> found = new Collider[16];
        // Asks the physics directly instead of waiting for a contact event. The detector is a
        // trigger, so triggers must be included, and the filter keeps to its layer.
        var count = Physics.Overlap(capsule, new(unit.Body.ColliderCenter, default), new HitFilter(Detector.SceneObject.Layer, HitsTriggers: true), found);
        foreach (var collider in found[..count])
            if (collider.SceneObject == Detector.SceneObject) return true;
        return false;
    }
}
