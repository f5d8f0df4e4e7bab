namespace Korrin.Units.CoreUnit.Interaction;

/// Lets the player talk to the unit when near. The code that adds it sets name and actions, and activates it.
public sealed class UnitInteractionController : UnitSceneComponent, IInteractableObject
{
    private const string DetectorName = "UnitInteractionController_CollisionDetector";
    private const string AnchorName = "InteractionIndicatorViewAnchor";

    private readonly InteractionRun _run = new();
    private ISignalObserver _signalObserver = null!;
    private Container _container = null!;
    private InteractionZone _zone = null!;
    private UnitInteractionConfiguration? _configuration;
    private bool _disabledIdleActions;

    public Vector3 IndicatorViewOffset { get; init; } = new(0, 2.2f, 0);
    public LocalizationId InteractionLabel { get; init; } = new();

    /// The trigger around the unit; one is made when there is none.
    public TriggerCollisionDetector Detector { get; set; } = null!;

    public string Name { get; set; } = "";
    public bool IsInteractable => Detector.IsActive;
    public Vector3 Position => Transform.Position;
    public Transform IndicatorAnchor { get; private set; } = null!;

    /// Whether the interaction may start by itself; otherwise it waits for the button.
    public bool CanAutoStart { get; init; } = true;
    public bool CanInteract => true;

    public void Construct(ISignalObserver signalObserver, Container container, IPlayerProvider playerProvider)
    {
        _signalObserver = signalObserver;
        _container = container;
        Detector ??= Unit.AddTriggerDetector(DetectorName);
        IndicatorAnchor = new SceneObject(AnchorName, Unit.Body.Transform).Transform;
        IndicatorAnchor.LocalPosition = IndicatorViewOffset;
        _zone = new(this, Detector.SceneObject, signalObserver, playerProvider);
        SetInteractionState(false);
    }

    public void SetConfiguration(UnitInteractionConfiguration configuration)
    {
        _configuration = configuration;
        configuration.Initialize(_container, Unit);
    }

    public void SetInteractionState(bool isInteractable)
    {
        if (!isInteractable)
        {
            _run.StopIdle();
            _run.StopInteraction();
        }
        Detector.IsActive = isInteractable;
        _signalObserver.Fire(new InteractableObjectStateChangedSignal(this, isInteractable));
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation) => Transform.Place = new(position, rotation);

    public Task StartIdle()
    {
        if (_disabledIdleActions)
            return Task.CompletedTask;
        AssertUtils.NotNull(_configuration, nameof(_configuration));
        return _run.Idle(_configuration.IdleActions, Gone);
    }

    public Task<bool> StartInteraction()
    {
        AssertUtils.NotNull(_configuration, nameof(_configuration));
        return _run.Interact(Name != "" ? Name : $"{Unit.Stats.Preset.Id}", _configuration.StartActions, Gone);
    }

    public void StopIdle() => _run.StopIdle();

    public void StopInteraction() => _run.StopInteraction();

    public void DisableIdleActions()
    {
        _disabledIdleActions = true;
        StopIdle();
    }

    protected override void OnEnabled()
    {
        Detector.OnContactEnter += _zone.Enter;
        Detector.OnContactExit += _zone.Exit;
    }

    protected override void OnDisabled()
    {
        Detector.OnContactEnter -= _zone.Enter;
        Detector.OnContactExit -= _zone.Exit;
        _zone.Close();
    }

    protected override void OnGone() => _zone?.Forget();
}
