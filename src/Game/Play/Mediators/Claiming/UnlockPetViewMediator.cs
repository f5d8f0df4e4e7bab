namespace Korrin.UI.ViewMediators;

/// Shows a new pet.
public sealed class UnlockPetViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    IPetCollectionService pets,
    PetSetConfiguration species,
    IAssetDatabase assetDatabase,
    IPopupProvider popupProvider,
    WindowQueue windows
) : LastingGiftViewMediator<UnlockPetViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService), IDisposable
{
    public override void Initialize()
    {
        base.Initialize();
        pets.Captured += Welcome;
        foreach (var kind in species.ConfigSet.Values)
            PictureOf(kind.IconAssetId); // so that the picture is ready when the pet moves in
    }

    public void Dispose() => pets.Captured -= Welcome;

    private void Welcome(PetModel pet) => windows.ShowAsync(Occasion.Now, () => Show(pet)).Forget();

    private Task Show(PetModel pet)
    {
        ViewModel.PetId.Value = pet.PetId.ToString()!;
        ViewModel.PetName.Value = pet.DisplayNameLocalizationId.ToString()!;
        ViewModel.PetIcon.Value = PictureOf(pet.Icon);
        return ViewModel.ShowAsync(() => popupProvider.Show<UnlockPetViewModel>(null, true));
    }

    private Sprite? PictureOf(SpriteAssetId? icon) => icon is not null && assetDatabase.TryGetSprite(icon, out var sprite) ? sprite : null;
}
