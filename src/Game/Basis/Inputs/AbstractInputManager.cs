/*
 * Carries presses, releases and stick movement from a device to the listeners, as long as the
 * activator lets the player act. Subclasses read their device in OnTick and report through Press
 * and Release, which pass the call to the named button's InputActionState. LateTick drives each
 * frame: it clears finished releases, then calls OnTick, or brings the stick to rest and calls
 * OnRest while input is off.
 */
using R3;

namespace Korrin.Infrastructure;

/// Released buttons return to rest at the end of the frame.
public abstract class AbstractInputManager : IInputManager, ILateTick
{
    private readonly IPlayerInputActivator _inputActivator;
    private readonly ISignalObserver _signalObserver;
    /// <summary>
    /// A copy, replaced whole when a state is added, so a listener that adds one during a loop
    /// doesn't disturb that loop.
    /// </summary>
    private InputActionState[] _states = [];

    protected AbstractInputManager(
        IConfigProviderService configProviderService,
        IPlayerInputActivator inputActivator,
        ISignalObserver signalObserver
    )
    {
        _inputActivator = inputActivator;
        _signalObserver = signalObserver;
        Settings =
            configProviderService.Get<PlayerInputSettings>()
            ?? throw new ConfigurationException("There are no settings for the player's input.");
        States = new(Settings.HoldDelay);
        States.OnAddState += () => _states = [.. States.Inputs.Values];
    }

    public InputStates States { get; }
    public ReactiveProperty<InputData> Input { get; } = new();
    public abstract bool IsKeyboard { get; }

    protected PlayerInputSettings Settings { get; }

    public void Press(string action)
    {
        if (_inputActivator.IsActivePlayerInput)
            States.GetActionState(action).Press(States.HoldDelay);
    }

    public void Release(string action)
    {
        // While input is off, the button falls straight back to None, so listeners get neither Tap
        // nor Release and no action is set off.
        if (_inputActivator.IsActivePlayerInput)
            States.GetActionState(action).Release();
        else
            States.GetActionState(action).Drop();
    }

    public void ReleaseButtons()
    {
        _signalObserver.Fire(new ReleaseInputSignal());
        foreach (var state in _states)
            state.Release();
    }

    public void SetActive(bool state)
    {
        ReleaseButtons();
        States.SetActive(state);
        Input.Value = InputData.Zero;
    }

    public void LateTick()
    {
        if (!_inputActivator.IsActivePlayerInput)
        {
            if (Input.Value != InputData.Zero)
                Input.Value = InputData.Zero; // otherwise the next hero would keep running
            OnRest();
            return;
        }
        // Runs before OnTick, so that a release reported there stays visible until the next
        // LateTick.
        foreach (var state in _states)
            if (state.State == ButtonState.Release)
                state.Reset();
        OnTick();
    }

    /// Reads the device, at the end of every frame in which the player may act.
    protected abstract void OnTick();

    /// Runs instead of OnTick while the player may not act.
    protected virtual void OnRest() { }
}
