using R3;

namespace Korrin.UI.ViewMediators;

public sealed class CharacterObtainedScreenViewMediator(
    IWindowModelsFactory windowModelsFactory, IViewNavigationTrackingService viewNavigationTrackingService, IPauseService pauseService, ICharacterProvider characterProvider,
    ICharacterStandProgression stand, HeroModels heroModels)
    : GiftViewMediator<CharacterObtainedScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string TrustSoundKey = "TrustFull";

    public override void Initialize()
    {
        base.Initialize();
        ViewModel.Close.AddListener(() => ViewModel.Hide.Execute(null));
        stand.Picture.Subscribe(picture => ViewModel.Preview.Figure.Value = picture);
    }

    protected override void OnEnable()
    {
        if (ViewModel.CharacterId.Length == 0)
        {
            ViewModel.Hide.Execute(null);
            return;
        }
        var hero = characterProvider.Get(new(ViewModel.CharacterId));
        ViewModel.Preview.ShowCharacter(hero);
        stand.Show(heroModels.Of(hero));
        base.OnEnable();
        GlobalAudioPlayer.PlaySFX(TrustSoundKey);
    }

    protected override void OnDisable() => stand.Hide();
}
