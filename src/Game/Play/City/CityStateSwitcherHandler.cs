/*
 * Registers itself with the service in Construct and then passes each state to its switchers.
 * Registration can already call SetState, because some controllers choose a state while they are
 * constructed.
 */
namespace Korrin.Session;

/// Parts of the city that change together.
public sealed class CityStateSwitcherHandler : SceneComponent
{
    private ICityStateSwitcherService? _service;

    public required string Id { get; init; }
    public required IReadOnlyList<StateSwitcher> StateSwitchers { get; init; }

    public void Construct(ICityStateSwitcherService service)
    {
        _service = service;
        service.RegisterController(this);
    }

    public void SetState(string state)
    {
        foreach (var switcher in StateSwitchers)
            switcher.SetState(state);
    }

    /// <summary>
    /// Without a call of Construct there is no service and nothing to undo.
    /// </summary>
    protected override void OnGone() => _service?.UnregisterController(this);
}
