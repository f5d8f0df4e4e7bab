namespace Korrin.UI.ViewMediators;

public sealed class CharacterObtainedScreenViewMediator(
    IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService)
    : GiftViewMediator<CharacterObtainedScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string TrustSoundKey = "TrustFull";

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(() => ViewModel.Hide.Execute(null));
    }

    public override void Enable()
    {
        ViewModel.Preview.ShowCharacter(new(ViewModel.CharacterId));
        base.Enable();
        GlobalAudioPlayer.PlaySFX(TrustSoundKey);
    }
}
