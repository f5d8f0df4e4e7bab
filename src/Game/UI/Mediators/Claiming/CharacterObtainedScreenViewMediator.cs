namespace Korrin.UI.ViewMediators;

public sealed class CharacterObtainedScreenViewMediator(
    IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService, ICharacterProvider characterProvider)
    : GiftViewMediator<CharacterObtainedScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string TrustSoundKey = "TrustFull";

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(() => ViewModel.Hide.Execute(null));
    }

    protected override void OnEnable()
    {
        if (ViewModel.CharacterId.Length == 0)
        {
            ViewModel.Hide.Execute(null);
            return;
        }
        ViewModel.Preview.ShowCharacter(characterProvider.Get(new(ViewModel.CharacterId)));
        base.OnEnable();
        GlobalAudioPlayer.PlaySFX(TrustSoundKey);
    }
}
