/*
 * Ties a world object's trigger, state and action lists together for the code that drives
 * interactions. Construct must run first: it initializes the actions and creates the zone, to
 * which the trigger's contacts are passed on as enter and leave signals. SetInteractionState
 * announces whether the object can be used, but starts nothing itself. StartIdle and
 * StartInteraction hand their lists to one shared InteractionRun, so beginning an interaction
 * cancels the idle loop.
 */
using Newtonsoft.Json;

namespace Korrin.World;

/// A thing or character to interact with, with a trigger around it. Other code activates it and starts the interaction.
public sealed class InteractableObject : SceneComponent, IInteractableObject
{
    private readonly InteractionRun _run = new();
    private ISignalObserver _signalObserver = null!;
    private IBeaconService _beaconService = null!;
    private InteractionZone _zone = null!;

    public LocalizationId InteractionLabel { get; init; } = new();
    public bool DisableWhenNonInteraction { get; init; }

    /// The place of the bubble; null for the object itself.
    public Transform? IndicatorViewAnchor { get; init; }
    public IReadOnlyList<IInteractionAction> StartActions { get; init; } = [];
    public IReadOnlyList<IInteractionAction> IdleActions { get; init; } = [];

    /// True when it can be used from the start, without being activated by other code.
    public bool IsOpenFromStart { get; init; }

    /// True when the interaction starts only with the button.
    public bool DisableAutoStart { get; init; }

    [JsonIgnore]
    public string Name { get; set; } = "";

    [JsonIgnore]
    public IndicatorType IndicatorType { get; set; }
    public bool IsInteractable { get; private set; }
    public Vector3 Position => Transform.Position;
    public Transform IndicatorAnchor => IndicatorViewAnchor ?? Transform;
    public bool CanAutoStart => !DisableAutoStart;
    public bool CanInteract => DisableAutoStart;

    public void Construct(ISignalObserver signalObserver, Container container, IPlayerProvider playerProvider, IBeaconService beaconService)
    {
        _signalObserver = signalObserver;
        _beaconService = beaconService;
        foreach (var action in StartActions)
            action.Initialize(container);
        foreach (var action in IdleActions)
            action.Initialize(container);
        _zone = new(this, SceneObject, signalObserver, playerProvider);
    }

    public void SetInteractionState(bool isInteractable)
    {
        if (DisableWhenNonInteraction)
        {
            SceneObject.IsActive = isInteractable;
            // The beacon is addressed by its type alone. Without DisableWhenNonInteraction it
            // stays as it is here.
            if (!isInteractable)
                _beaconService.TurnOff(IndicatorType);
        }
        // Stored before the signal, so that listeners reading the property see the new value. The
        // signal is fired even if the state was the same before.
        IsInteractable = isInteractable;
        _signalObserver.Fire(new InteractableObjectStateChangedSignal(this, isInteractable));
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => Transform.Place = new(position, rotation);

    public Task StartIdle() => _run.Idle(IdleActions, Gone);

    public Task<bool> StartInteraction() => _run.Interact(Name, StartActions, Gone);

    public void StopInteraction() => _run.StopInteraction();

    protected override void OnCreated()
    {
        var trigger = Get<Collider>();
        // The handlers read the zone only on contact, so subscribing may come before Construct,
        // but the first contact may not.
        trigger.Entered += other => _zone.Enter(other.SceneObject);
        trigger.Exited += other => _zone.Exit(other.SceneObject);
    }

    protected override void OnStarted()
    {
        if (IsOpenFromStart)
            SetInteractionState(true);
    }

    protected override void OnDisabled() => _zone.Close();

    /// <summary>
    /// An object can go without ever having been constructed, and then has no zone.
    /// </summary>
    protected override void OnGone() => _zone?.Forget();
}
