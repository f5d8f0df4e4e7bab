/*
 * Chooses which step of the window lessons is shown, and raises StepUpdate when that choice
 * changes. Signals, events and observables from the game only set a flag through Update; Tick then
 * does the work once, however many requests came in. UpdateInternal first completes finished
 * sequences, then looks for a step in the first sequence that may begin. Hold and Holds judge the
 * condition lists for both. Initialize must run before game events can request an update, and
 * Dispose takes the listeners off again.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;
using R3;
using IConditionConfig = Korrin.Common.Metagame.Configuration.LogicOperations.IConditionConfig;

namespace Korrin.Session.Tutorial;

/// Leads the player through windows, one widget at a time. It only chooses the step; the tutorial popup shows the arrow.
public sealed class TutorialController(
    TutorialObjects tutorialObjects,
    ITutorialService tutorialService,
    TutorialConfiguration configuration,
    IInventoryService inventoryService,
    ICharacterUpgradeService characterUpgradeService,
    IUINavigator uiNavigator,
    IWindowModelsFactory windowModelsFactory,
    ISignalObservable signalObservable,
    IHeroesSquadService heroesSquadService,
    IViewCharacterSelectionProvider viewCharacterSelectionProvider,
    IViewGadgetSelectionProvider viewGadgetSelectionProvider,
    IPlayerInBattleStatusProvider playerInBattleStatusProvider,
    IConditionService conditionService
) : INeedInitialize, ITick, IDisposable
{
    /// <summary>
    /// Condition types whose failure has been logged. Conditions are checked again on each update,
    /// so without this set one broken condition would fill the log.
    /// </summary>
    private readonly HashSet<Type> _failed = [];
    /// <summary>
    /// Subscriptions to observables, which end by being disposed and not by a matching unsubscribe
    /// call.
    /// </summary>
    private readonly List<IDisposable> _listeners = [];
    private bool _isUpdateRequired;

    /// Raised with the new step; null when there is nothing to show.
    public event Action<MetaTutorialConfiguration.TutorialStep?>? StepUpdate;

    /// The present step.
    public MetaTutorialConfiguration.TutorialStep? Step { get; private set; }

    public void Initialize()
    {
        signalObservable.Subscribe<CharacterSkillObtainedSignal>(Update);
        signalObservable.Subscribe<GadgetSkillObtainedSignal>(Update);
        signalObservable.Subscribe<GadgetEquippedSignal>(Update);
        signalObservable.Subscribe<CharacterSkinSelectedSignal>(Update);
        signalObservable.Subscribe<CharacterObtainedSignal>(Update);
        signalObservable.Subscribe<BattlePassRewardCollectedSignal>(Update);
        signalObservable.Subscribe<MainMissionCompleteSignal>(Update);
        signalObservable.Subscribe<TutorialForceUpdateSignal>(Update);
        characterUpgradeService.OnNextCharacterUnlocked += UpdateFor;
        tutorialObjects.Changed += Update;
        uiNavigator.OnShowScreen += UpdateFor;
        uiNavigator.OnHideScreen += UpdateFor;
        heroesSquadService.CharacterSelected += UpdateFor;
        viewCharacterSelectionProvider.CharacterSelected += UpdateFor;
        viewGadgetSelectionProvider.GadgetSelected += UpdateFor;
        var screen = windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);
        screen.CharacterSkillTreeViewModel.SelectSkillSlot.AddListener(UpdateFor);
        screen.GadgetSelectViewModel.GadgetUpgradeViewModel.SkillTreeViewModel.SelectSkillSlot.AddListener(UpdateFor);
        _listeners.Add(inventoryService.GetCash().Subscribe(_ => Update()));
        _listeners.Add(playerInBattleStatusProvider.IsInBattle.Subscribe(_ => Update()));
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<CharacterSkillObtainedSignal>(Update);
        signalObservable.Unsubscribe<GadgetSkillObtainedSignal>(Update);
        signalObservable.Unsubscribe<GadgetEquippedSignal>(Update);
        signalObservable.Unsubscribe<CharacterSkinSelectedSignal>(Update);
        signalObservable.Unsubscribe<CharacterObtainedSignal>(Update);
        signalObservable.Unsubscribe<BattlePassRewardCollectedSignal>(Update);
        signalObservable.Unsubscribe<MainMissionCompleteSignal>(Update);
        signalObservable.Unsubscribe<TutorialForceUpdateSignal>(Update);
        characterUpgradeService.OnNextCharacterUnlocked -= UpdateFor;
        tutorialObjects.Changed -= Update;
        uiNavigator.OnShowScreen -= UpdateFor;
        uiNavigator.OnHideScreen -= UpdateFor;
        heroesSquadService.CharacterSelected -= UpdateFor;
        viewCharacterSelectionProvider.CharacterSelected -= UpdateFor;
        viewGadgetSelectionProvider.GadgetSelected -= UpdateFor;
        foreach (var listener in _listeners)
            listener.Dispose();
    }

    /// Requests an update. Several requests cause only one update, in the next frame.
    public void Update() => _isUpdateRequired = true;

    /// Raises StepUpdate again with the same step, because another lesson has used the arrow meanwhile.
    public void ShowStepAgain() => StepUpdate?.Invoke(Step);

    /// <summary>
    /// The flag is cleared before the work, so a request raised during UpdateInternal, for instance
    /// by a StepUpdate handler, is kept for the next tick and not lost.
    /// </summary>
    public void Tick()
    {
        if (!_isUpdateRequired)
            return;
        _isUpdateRequired = false;
        UpdateInternal();
    }

    public SceneObject? GetObjectByTag(string tag) => tutorialObjects.Find(tag);

    private void UpdateFor<T>(T _) => Update();

    /// <summary>
    /// Completion is settled before a step is chosen, so a sequence that has just finished can't
    /// supply one and the next in the list gets its turn in the same update.
    /// </summary>
    private void UpdateInternal()
    {
        var open = configuration.Meta.TutorialSequences.Where(sequence => !tutorialService.IsSequenceCompleted(sequence.Id)).ToList();
        // FindAll returns a new list, which allows removal from the open one inside the loop.
        foreach (var done in open.FindAll(sequence => Hold(sequence.CompleteConditions)))
        {
            tutorialService.CompleteSequence(done.Id);
            open.Remove(done);
        }

        // Only the first sequence whose activation conditions hold is asked. If none of its steps
        // fits, the result is null and later sequences are not tried. With steps A, B and C, of
        // which A and B fit, B is chosen.
        var step = open.Find(sequence => Hold(sequence.ActivationConditions))
            ?.Steps.LastOrDefault(step => Hold(step.ActivationConditions) && !Hold(step.CompletionConditions));
        // Without this check the arrow would be set anew on each update, even when the step is the
        // same.
        if (step == Step)
            return;
        Step = step;
        StepUpdate?.Invoke(step);
    }

    /// <summary>
    /// An empty list holds. A sequence without activation conditions can therefore begin at once,
    /// and one without complete conditions is completed on the first update.
    /// </summary>
    private bool Hold(IReadOnlyList<IConditionConfig> conditions)
    {
        foreach (var condition in conditions)
            if (!Holds(condition))
                return false;
        return true;
    }

    /// A condition that fails with an exception counts as false, so that all other lessons continue.
    private bool Holds(IConditionConfig condition)
    {
        // Only these three kinds of exception count as false; others pass through and end the
        // update.
        try
        {
            return conditionService.Check(condition);
        }
        catch (Exception error) when (error is ConfigurationException or InvalidOperationException or ArgumentException)
        {
            if (_failed.Add(condition.GetType()))
                DevLogs.LogException(error);
            return false;
        }
    }
}
