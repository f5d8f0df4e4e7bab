/*
 * Links the pet duel service to the duel window. Commands to continue or leave go from the view
 * model to the service, while the service's start and finish events fill the window with its
 * state, the health of both pets and the skill buttons. Initialize subscribes to these events and
 * Enable only shows the window, so the contents depend on the duel and not on when the view is
 * opened.
 */
using Korrin.UI.Pets;
using R3;

namespace Korrin.UI.ViewMediators;

/// The controls for a pet's duel.
public sealed class PetDuelScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPetDuelService petDuelService,
    ISpeechService speech
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    /// Seconds for which the music makes room for the end of a match.
    private const float JingleSeconds = 2;

    private PetDuelScreenViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<PetDuelScreenViewModel>(this);
        _viewModel.ContinueAction.AddListener(petDuelService.NotifyContinue);
        _viewModel.ExitAction.AddListener(petDuelService.AbortDuel);
        petDuelService.DuelStarted += OnDuelStarted;
        petDuelService.DuelFinished += OnDuelFinished;
    }

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
    }

    private void OnDuelStarted(PetDuelSession duel)
    {
        _viewModel.ScreenState.Value = PetDuelScreenState.InProgress;
        BindHealth(duel.PlayerUnit, _viewModel.PlayerNormalizedHealth, _viewModel.PlayerHealth);
        BindHealth(duel.EnemyUnit, _viewModel.EnemyNormalizedHealth, _viewModel.EnemyHealth);
        // The buttons are chosen once, when the duel starts; skills that are disabled at that
        // moment get none.
        _viewModel.Skills.Value = [.. duel.PlayerSkills.Where(skill => skill.IsEnabled).Select(ButtonOf)];
    }

    private void OnDuelFinished(PetDuelOutcome outcome)
    {
        _viewModel.Skills.Value = [];
        _viewModel.ScreenState.Value = outcome switch
        {
            PetDuelOutcome.PlayerWon => PetDuelScreenState.Victory,
            PetDuelOutcome.PlayerLost => PetDuelScreenState.Defeat,
            _ => PetDuelScreenState.None,
        };
        // An aborted duel has neither winner nor loser: the state above is None, and no jingle is
        // played.
        if (outcome == PetDuelOutcome.Aborted)
            return;
        speech.PlayJingle(outcome == PetDuelOutcome.PlayerWon ? "FightWon" : "HeroDown", JingleSeconds);
    }

    /// <summary>
    /// The functions read the skill whenever they are called, so a button follows its skill without
    /// new data. The third one gives the part still to be charged: charges of 0.25 give 0.75, and a
    /// full charge gives 0.
    /// </summary>
    private static PetDuelSkillButtonData ButtonOf(IActiveSkill skill) =>
        new(
            () =>
            {
                if (skill.Status != SkillStatus.Running)
                    skill.Use(ButtonState.None, []);
            },
            () => skill.HasCharges && skill.Status != SkillStatus.Running,
            () => 1 - skill.GetCurrentCharges().Clamped01,
            skill.Key
        );

    /// Shows the health of a pet as long as its unit exists.
    private static void BindHealth(IUnit? unit, ReactiveProperty<float> normalized, ReactiveProperty<(int Current, int Max)> points)
    {
        if (unit is null)
            return;
        unit.Body.Transform.Owns(
            unit.Health.ReactiveHealth.Subscribe(_ =>
            {
                // The emitted value is ignored and both figures are read from the unit, so that
                // they are updated together.
                normalized.Value = unit.Health.Normalize;
                points.Value = (unit.Health.CurrentHp, unit.Health.MaxHp);
            })
        );
    }
}
