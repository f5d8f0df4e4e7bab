namespace Korrin.UI;

public interface IInteractableButtonViewModelFactory
{
    /// Returns an unused model, and a handle that returns it to the pool.
    (IInteractiveButtonViewModel ViewModel, IDisposable Handle) AddViewModel(IInteractableButton interactableButton);
}

/// The lists of the popup serve as its pool: a model is free while `IsReturnedToPool` is true.
public sealed class InteractableButtonViewModelFactory(
    IWindowProvider windowProvider,
    IAssetDatabase assetDatabase,
    IOfferRarityConfiguration rarityConfiguration
) : IInteractableButtonViewModelFactory, INeedInitialize
{
    private const int MadeAhead = 2;

    private InteractablePopupViewModel _interactionsPopup = null!;

    public void Initialize()
    {
        _interactionsPopup = windowProvider.GetPopup<InteractablePopupViewModel>(asSingle: true);
        _interactionsPopup.TryShow.Execute(null);
        for (var i = 0; i < MadeAhead; i++)
        {
            var pay = new PayInteractiveButtonViewModel();
            var buy = new BuyInteractiveButtonViewModel();
            _interactionsPopup.PayButtons.Add(pay);
            _interactionsPopup.BuyButtons.Add(buy);
            pay.IsReturnedToPool.Value = true;
            buy.IsReturnedToPool.Value = true;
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
                // The picture is loaded first: if it is missing, no model stays reserved.
                var icon = assetDatabase.GetSprite(offered.IconId);
                var frame = rarityConfiguration.GetFrame(offered.Rarity);
                var pay = GetButtonOrCreate(_interactionsPopup.PayButtons);
                pay.LabelId.Value = offered.LabelId.ToString()!;
                pay.ItemName.Value = offered.ItemName.ToString()!;
                pay.Icon.Value = icon;
                pay.Frame.Value = frame;
                pay.RarityColor.Value = rarityConfiguration.GetColor(offered.Rarity);
                return pay;
            case BuyInteractiveDisplayModel offer:
                var offerFrame = rarityConfiguration.GetFrame(offer.Rarity);
                var buy = GetButtonOrCreate(_interactionsPopup.BuyButtons);
                buy.LabelId.Value = offer.Description.ToString()!;
                buy.ObtainLabelId.Value = offer.ObtainLabel.ToString()!;
                buy.Icon.Value = offer.Icon;
                buy.Frame.Value = offerFrame;
                buy.RarityColor.Value = rarityConfiguration.GetColor(offer.Rarity);
                return buy;
            default:
                throw new NotImplementedException($"View model for type {interactableButton.GetType().Name} not implemented.");
        }
    }

    private static T GetButtonOrCreate<T>(ReactiveList<T> buttons)
        where T : class, IInteractiveButtonViewModel, new()
    {
        var button = buttons.FirstOrDefault(known => known.IsReturnedToPool.Value);
        if (button is null)
            buttons.Add(button = new());
        button.IsReturnedToPool.Value = false;
        return button;
    }
}
