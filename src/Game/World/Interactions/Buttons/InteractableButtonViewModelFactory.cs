namespace Korrin.UI;

public interface IInteractableButtonViewModelFactory
{
    /// The handle gives the model back.
    (IInteractiveButtonViewModel ViewModel, IDisposable Handle) AddViewModel(IInteractableButton interactableButton);
}

/// The lists of the popup are its pool: a model is free while it is returned.
public sealed class InteractableButtonViewModelFactory(IWindowProvider windowProvider, IAssetDatabase assetDatabase, IOfferRarityConfiguration rarityConfiguration)
    : IInteractableButtonViewModelFactory, INeedInitialize
{
    private const int MadeAhead = 2;

    private InteractablePopupViewModel _interactionsPopup = null!;

    public void Initialize()
    {
        _interactionsPopup = windowProvider.GetPopup<InteractablePopupViewModel>(asSingle: true);
        _interactionsPopup.TryShow.Execute(null);
        for (var i = 0; i < MadeAhead; i++)
        {
            var (pay, buy) = (new PayInteractiveButtonViewModel(), new BuyInteractiveButtonViewModel());
            _interactionsPopup.PayButtons.Add(pay);
            _interactionsPopup.BuyButtons.Add(buy);
            (pay.IsReturnedToPool.Value, buy.IsReturnedToPool.Value) = (true, true);
        }
    }

    public (IInteractiveButtonViewModel ViewModel, IDisposable Handle) AddViewModel(IInteractableButton interactableButton)
    {
        var model = Fill(interactableButton);
        return (model, new DisposableAction(() => model.IsReturnedToPool.Value = true));
    }

    private IInteractiveButtonViewModel Fill(IInteractableButton interactableButton)
    {
        switch (interactableButton.DisplayModel)
        {
            case LabelInteractiveDisplayModel label:
                var plain = GetButtonOrCreate(_interactionsPopup.LabelButtons);
                plain.LabelId.Value = label.LabelId.ToString()!;
                return plain;
            case PayInteractiveDisplayModel offered:
                // Looked up first: a picture that is missing must not leave a button taken.
                var (icon, frame) = (assetDatabase.GetSprite(offered.IconId), rarityConfiguration.GetFrame(offered.Rarity));
                var pay = GetButtonOrCreate(_interactionsPopup.PayButtons);
                (pay.LabelId.Value, pay.ItemName.Value) = (offered.LabelId.ToString()!, offered.ItemName.ToString()!);
                (pay.Icon.Value, pay.Frame.Value) = (icon, frame);
                return pay;
            case BuyInteractiveDisplayModel offer:
                var offerFrame = rarityConfiguration.GetFrame(offer.Rarity);
                var buy = GetButtonOrCreate(_interactionsPopup.BuyButtons);
                (buy.LabelId.Value, buy.ObtainLabelId.Value) = (offer.Description.ToString()!, offer.ObtainLabel.ToString()!);
                (buy.Icon.Value, buy.Frame.Value) = (offer.Icon, offerFrame);
                return buy;
            default:
                throw new NotImplementedException($"View model for type {interactableButton.GetType().Name} not implemented.");
        }
    }

    private static T GetButtonOrCreate<T>(ReactiveList<T> buttons) where T : class, IInteractiveButtonViewModel, new()
    {
        var button = buttons.FirstOrDefault(known => known.IsReturnedToPool.Value);
        if (button is null) buttons.Add(button = new());
        button.IsReturnedToPool.Value = false;
        return button;
    }
}
