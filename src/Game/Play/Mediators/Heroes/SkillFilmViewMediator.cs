/*
 * Decides whether the heroes' window shows the portrait or a film of the selected skill. A change
 * of tab, skill or hero leads to Change, which starts ShowSoon if the window is open. One frame
 * later that routine reads the selection: without a skill it closes the stage and brings the
 * portrait back, otherwise it hides the portrait and plays the film.
 */
using R3;

namespace Korrin.UI.ViewMediators;

/// Replaces the portrait by the street while skills are selected: there the hero demonstrates each skill.
public sealed class SkillFilmViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewCharacterSelectionProvider selectionProvider,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider,
    StreetStage stage,
    IUnitStand unitStand,
    SkillFilms films,
    HeroModels heroModels
) : IHeroesScreenPart, INeedInitialize, IDisposable
{
    private readonly CoroutineContainer _change = new();
    private readonly List<IDisposable> _listeners = [];
    private HeroesScreenViewModel _screen = null!;
    private bool _isEnabled;

    /// The skill that is selected on the open page.
    private string Skill =>
        _screen.CurrentTabType.Value switch
        {
            TabType.Skills => _screen.CharacterSkillTreeViewModel.SkillDetailsViewModel.SkillId.Value,
            TabType.Gadgets when _screen.GadgetSelectViewModel.HasGadgets.Value => _screen
                .GadgetSelectViewModel
                .GadgetUpgradeViewModel
                .SkillTreeViewModel
                .SkillDetailsViewModel
                .SkillId
                .Value,
            _ => "",
        };

    public void Initialize()
    {
        _screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        _listeners.Add(_screen.CurrentTabType.Subscribe(_ => Change()));
        _listeners.Add(_screen.CharacterSkillTreeViewModel.SkillDetailsViewModel.SkillId.Subscribe(_ => Change()));
        _listeners.Add(
            _screen.GadgetSelectViewModel.GadgetUpgradeViewModel.SkillTreeViewModel.SkillDetailsViewModel.SkillId.Subscribe(_ => Change())
        );
        // The film depends on the hero too, not only on the tab and the skill.
        selectionProvider.CharacterSelected += Change;
    }

    public void Dispose()
    {
        _listeners.DisposeAll();
        selectionProvider.CharacterSelected -= Change;
    }

    public void Enable()
    {
        _isEnabled = true;
        // Changes made while the part was disabled were ignored, so the present selection is read
        // here.
        Change();
    }

    public void Disable()
    {
        _isEnabled = false;
        // Stopped before the stage is closed, or a waiting routine could open it again in a closed
        // window.
        _change.Stop();
        _screen.IsFilmOn.Value = false;
        stage.Close();
    }

    private void Change(CharacterId _) => Change();

    private void Change()
    {
        if (_isEnabled)
            _change.Start(ShowSoon());
    }

    /// Waits a frame, because selecting a hero changes the page and the skill in the same frame.
    private Routine ShowSoon()
    {
        yield return Wait.Frame;
        // Read only after the wait, when the page and the skill belong to the same hero. An empty
        // id means that there is nothing to film.
        var isOn = Skill.Length > 0;
        _screen.IsFilmOn.Value = isOn;
        unitStand.SetActive(!isOn);
        if (!isOn)
        {
            stage.Close();
            yield break;
        }
        var hero = characterProvider.Get(selectionProvider.SelectedCharacterId!);
        var skill = new SkillId(Skill);
        // Passive entries of the combo are left out of the list.
        _screen.FilmUse.Show(SkillComboViewModel.Of(skillProvider.Get(skill).ComboSequence).Where(use => !use.IsPassive));
        stage.Open("Skill");
        stage.Play(heroModels.Of(hero), films.Of(hero.Id, skill));
    }
}
