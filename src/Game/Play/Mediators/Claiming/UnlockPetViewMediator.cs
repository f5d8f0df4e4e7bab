namespace Korrin.UI.ViewMediators;

/// Somebody with four feet has moved in.
public sealed class UnlockPetViewMediator(
    IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService, IPetCollectionService pets,
    IAssetDatabase assetDatabase, IPopupProvider popupProvider) : LastingGiftViewMediator<UnlockPetViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService), IDisposable
{
    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(Close);
        pets.Captured += Welcome;
    }

    public void Dispose() => pets.Captured -= Welcome;

    private void Welcome(PetModel pet)
    {
        ViewModel.PetId.Value = pet.PetId.ToString()!;
        ViewModel.PetName.Value = pet.DisplayNameLocalizationId.ToString()!;
        ViewModel.PetIcon.Value = pet.Icon is { } icon && assetDatabase.TryGetSprite(icon, out var sprite) ? sprite : null;
        if (IsEnabled) Begin();
        else popupProvider.Show<UnlockPetViewModel>(null, true);
    }
}
