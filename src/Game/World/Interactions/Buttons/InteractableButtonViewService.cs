namespace Korrin.UI;

public interface IInteractableButtonViewService
{
    /// Shows the button. Disposing the result removes it.
    IInteractableButtonView CreateInteractableButtonView(IInteractableButton buttonSource);
}

/// A button of the world on the screen.
public interface IInteractableButtonView : IDisposable
{
    /// Does the same as a click by the player.
    void Click();
}

public sealed class InteractableButtonViewService(
    IPriceViewModelFactory priceViewModelFactory,
    IAdsService adsService,
    IUiHintService hintService,
    IPriceService priceService,
    IInteractableButtonViewModelFactory viewModelFactory
) : IInteractableButtonViewService
{
    public IInteractableButtonView CreateInteractableButtonView(IInteractableButton buttonSource) =>
        buttonSource switch
        {
            PayInteractableButton pay => CreatePayInteractableButton(pay),
            SimpleInteractionButton simple => CreateSimpleInteractableButton(simple),
            _ => throw new ArgumentOutOfRangeException(nameof(buttonSource), buttonSource, null),
        };

    private ShownButton CreatePayInteractableButton(PayInteractableButton button)
    {
        var (model, handle) = viewModelFactory.AddViewModel(button);
        try
        {
            var price = priceViewModelFactory.FillViewModel(model.Price, button.Price);
            return new(
                model,
                [handle, price, new PayButtonClickWrapper(button.Price, model, adsService, hintService, button, priceService)]
            );
        }
        catch
        {
            handle.Dispose();
            throw;
        }
    }

    private ShownButton CreateSimpleInteractableButton(SimpleInteractionButton button)
    {
        var (model, handle) = viewModelFactory.AddViewModel(button);
        return new(model, [handle, new InteractableButtonClickWrapper(model, button)]);
    }

    private sealed class ShownButton(IInteractiveButtonViewModel model, IDisposable[] parts) : IInteractableButtonView
    {
        public void Click() => model.Click.Execute();

        public void Dispose()
        {
            foreach (var part in parts)
                part.Dispose();
        }
    }
}
