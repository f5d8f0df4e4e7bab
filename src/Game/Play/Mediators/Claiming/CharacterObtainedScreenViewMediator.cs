using R3;

namespace Korrin.UI.ViewMediators;

public sealed class CharacterObtainedScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService,
    ICharacterProvider characterProvider,
    ICharacterStandProgression stand,
    HeroModels heroModels,
    SkillFilms films,
    HeroInks inks
) : GiftViewMediator<CharacterObtainedScreenViewModel>(windowModelsFactory, viewNavigationTrackingService, pauseService)
{
    private const string TrustSoundKey = "TrustFull";

    private IDisposable? _ink;

    public override void Initialize()
    {
        base.Initialize();
        ObeyOnceSeen(ViewModel.Close, () => ViewModel.Hide.Execute(null));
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
        stand.Show(heroModels.Of(hero), inks.Of(hero.Id));
        stand.Play(films.Of(hero.Id));
        _ink = Accent.Lend(inks.Of(hero.Id));
        base.OnEnable();
        GlobalAudioPlayer.PlaySFX(TrustSoundKey);
    }

    protected override void OnDisable()
    {
        stand.Hide();
        _ink?.Dispose();
    }
}
