namespace Korrin.UI.ViewMediators;

/// Owns a window: fills its model and answers its commands.
public interface IViewMediator
{
    void Enable();
    void Disable();
}
