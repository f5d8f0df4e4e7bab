namespace Korrin.UI.ViewMediators;

/// Controls a window: fills its model and handles its commands.
public interface IViewMediator
{
    void Enable();
    void Disable();
}
