/*
 * Runs lessons during play, one at a time, each a list of steps driven by conditions and actions.
 * Start launches a coroutine that calls Pass, which picks a lesson when none is running and then
 * completes, advances or cancels it. A null _sequence means that no lesson is running: Pass sets
 * it, and Complete and Fail clear it. Conditions are created when first checked and kept in
 * _conditions until Enter resets them or Dispose releases them. Initialize connects the gameplay
 * signals and screen changes that start, stop or cancel lessons.
 */
using Korrin.Missions;

namespace Korrin.Session.Tutorial;

/// Lessons that teach the player to play, the most important first.
public sealed class SkillTutorialConfiguration : Asset
{
    public IReadOnlyList<TutorialSequence> TutorialSequences { get; init; } = [];

    public sealed record TutorialSequence
    {
        public required TutorialSequenceId Id { get; init; }
        /// <summary>
        /// Needs at least one step, because the search reads Steps[0] without checking the count.
        /// </summary>
        public required IReadOnlyList<TutorialStep> Steps { get; init; }

        /// If all of these hold, and there are any, the player already knows the lesson, and it counts as completed.
        public IReadOnlyList<IConditionConfig> CompleteConditions { get; init; } = [];
        public IReadOnlyList<IActionConfig> FailActions { get; init; } = [];
        public IReadOnlyList<IActionConfig> CompleteActions { get; init; } = [];
    }

    public sealed record TutorialStep
    {
        /// The step's name in the log.
        public required string Name { get; init; }

        /// Conditions that must hold until the step is done. If one fails before, the lesson is cancelled.
        public IReadOnlyList<IConditionConfig> ActivationConditions { get; init; } = [];
        /// <summary>
        /// An empty list counts as passed, so such a step is done at its first check.
        /// </summary>
        public IReadOnlyList<IConditionConfig> CompletionConditions { get; init; } = [];
        public IReadOnlyList<IActionConfig> ActivateActions { get; init; } = [];
        public IReadOnlyList<IActionConfig> CompleteActions { get; init; } = [];
    }
}

public interface ISkillTutorialController
{
    void Start();
    void Stop();
}

public interface ISkillTutorialContext
{
    /// When the present step began, in real seconds since the start.
    float CurrentStepActivationTimestamp { get; }
}

/// Waits for a good moment for a lesson, and runs it until the player has completed it or does something else.
public sealed class SkillTutorialController(
    ITutorialService tutorialService,
    TutorialConfiguration tutorials,
    IUINavigator uiNavigator,
    ICoroutineRunner coroutineRunner,
    IConditionFactory conditionFactory,
    IActionService actionService,
    ISignalObservable signalObservable,
    ITutorialTargetObjectRegistry targets
) : ISkillTutorialController, ISkillTutorialContext, INeedInitialize, IDisposable
{
    /// Updates between two searches for a lesson.
    private const int LookEvery = 4;

    /// <summary>
    /// Config records with equal values are equal keys, so two steps that ask for the same button
    /// and time share one condition and what it remembers.
    /// </summary>
    private readonly Dictionary<IConditionConfig, ICondition> _conditions = [];
    private Routine? _updateEnumerator;
    private SkillTutorialConfiguration.TutorialSequence? _sequence;
    private int _currentStepIndex;
    private bool _isCurrentStepCompleted;

    public float CurrentStepActivationTimestamp { get; private set; }

    private SkillTutorialConfiguration.TutorialStep CurrentStep => _sequence!.Steps[_currentStepIndex];
    private bool IsLastStep => _currentStepIndex == _sequence!.Steps.Count - 1;

    public void Initialize()
    {
        uiNavigator.OnShowScreen += Stray;
        uiNavigator.OnHideScreen += Stray;
        signalObservable.Subscribe<GameplayLoopStartedSignal>(Start);
        signalObservable.Subscribe<GameplayLoopEndedSignal>(Stop);
    }

    public void Dispose()
    {
        uiNavigator.OnShowScreen -= Stray;
        uiNavigator.OnHideScreen -= Stray;
        signalObservable.Unsubscribe<GameplayLoopStartedSignal>(Start);
        signalObservable.Unsubscribe<GameplayLoopEndedSignal>(Stop);
        coroutineRunner.StopCoroutine(_updateEnumerator);
        // Conditions can hold subscriptions, as HasPlayerPressed does to the input, so each one
        // has to be released.
        foreach (var condition in _conditions.Values)
            condition.Dispose();
        _conditions.Clear();
    }

    public void Start()
    {
        // Ends an earlier loop first, so that two calls of Start don't leave two loops running.
        Stop();
        if (tutorials.Skills.TutorialSequences.Any(sequence => !tutorialService.IsSequenceCompleted(sequence.Id)))
            _updateEnumerator = coroutineRunner.StartCoroutine(UpdateEachFrame());
    }

    public void Stop()
    {
        coroutineRunner.StopCoroutine(_updateEnumerator);
        _updateEnumerator = null;
        Fail();
    }

    private Routine UpdateEachFrame()
    {
        while (true)
        {
            Pass();
            // A running lesson is checked each frame, but the search for one waits four frames
            // between tries.
            for (var left = _sequence is null ? LookEvery : 1; left > 0; left--)
                yield return Wait.Frame;
        }
    }

    private void Pass()
    {
        // Goes round again after a lesson that the player already knows, so several can be
        // completed in one pass. This relies on CompleteSequence making IsSequenceCompleted true;
        // otherwise the same lesson could be found endlessly.
        while (true)
        {
            if (_sequence is null && FindSequence() is { } next)
            {
                _sequence = next;
                Enter(0);
            }
            if (_sequence is null)
                return;
            // HasPassed is true for an empty list, so without the count check a lesson with no
            // CompleteConditions would be completed at once.
            if (_sequence.CompleteConditions.Count == 0 || !HasPassed(_sequence.CompleteConditions))
                break;
            Complete();
        }

        // Completion is checked before activation, so a step whose completion also ends its
        // activation conditions is completed and not cancelled.
        if (!HasPassed(CurrentStep.CompletionConditions))
        {
            if (!HasPassed(CurrentStep.ActivationConditions))
                Fail();
            return;
        }
        if (!_isCurrentStepCompleted)
        {
            _isCurrentStepCompleted = true;
            Tell("Complete tutorial step");
            Run(CurrentStep.CompleteActions);
        }
        // The next step doesn't wait for its conditions: unless they hold in this same pass, the
        // lesson is cancelled.
        if (IsLastStep)
            Complete();
        else if (HasPassed(_sequence.Steps[_currentStepIndex + 1].ActivationConditions))
            Enter(_currentStepIndex + 1);
        else
            Fail();
    }

    /// Called very often. The lists are read by index, because enumerating an interface would allocate memory.
    private SkillTutorialConfiguration.TutorialSequence? FindSequence()
    {
        var all = tutorials.Skills.TutorialSequences;
        for (var i = 0; i < all.Count; i++)
            if (
                !tutorialService.IsSequenceCompleted(all[i].Id)
                && HasPassed(all[i].Steps[0].ActivationConditions)
                && CanShow(all[i].Steps[0])
            )
                return all[i];
        return null;
    }

    /// A lesson whose arrow needs a button waits until that button is visible.
    private bool CanShow(SkillTutorialConfiguration.TutorialStep step)
    {
        foreach (var action in step.ActivateActions)
            if (action is ShowTutorialArrowActionConfig arrow && targets.FindButton(arrow.TargetObjectTag) is null)
                return false;
        return true;
    }

    private void Enter(int step)
    {
        _currentStepIndex = step;
        _isCurrentStepCompleted = false;
        CurrentStepActivationTimestamp = (float)Clock.RealNow;
        // Only what the player does from now on completes the step. An equal condition of another lesson may remember an earlier press.
        foreach (var condition in CurrentStep.CompletionConditions)
            if (_conditions.Remove(condition, out var known))
                known.Dispose();
        Tell(step == 0 ? "Run new tutorial sequence" : "Go to next tutorial step");
        Run(CurrentStep.ActivateActions);
    }

    private void Complete()
    {
        Tell("Complete tutorial sequence");
        var done = _sequence!;
        // Cleared only after the log line, which reads it, but before the actions. An action that
        // shows or hides a screen reaches Fail through Stray, and must not cancel the finished
        // lesson.
        _sequence = null;
        tutorialService.CompleteSequence(done.Id);
        Run(done.CompleteActions);
    }

    /// Cancels the lesson. It starts again when its conditions hold again.
    private void Fail()
    {
        if (_sequence is not { } failed)
            return;
        Tell("Fail tutorial sequence");
        // Cleared before the actions, so that a nested call of Fail returns at once.
        _sequence = null;
        Run(failed.FailActions);
    }

    private void Stray(IWindowViewModelBase _) => Fail();

    private void Tell(string what) => nameof(SkillTutorialController).LogWithCategory($"{what}: {_sequence!.Id}:{CurrentStep.Name}");

    private void Run(IReadOnlyList<IActionConfig> actions)
    {
        foreach (var action in actions)
            actionService.Execute(action);
    }

    /// <summary>
    /// Stops at the first condition that fails, so a later one is not created until those before it
    /// hold. The order matters for a condition such as HasPlayerPressed, which hears input only
    /// once it has been created.
    /// </summary>
    private bool HasPassed(IReadOnlyList<IConditionConfig> conditions)
    {
        for (var i = 0; i < conditions.Count; i++)
        {
            var config = conditions[i];
            if (!_conditions.TryGetValue(config, out var condition))
                _conditions[config] = condition = conditionFactory.Create(config);
            if (!condition.IsPassed)
                return false;
        }
        return true;
    }
}

public static class TutorialBindingUtility
{
    /// <summary>
    /// ActionService collects the actions from the container when it is initialized, so a new kind
    /// of action has to be bound by then, or Execute throws for its config.
    /// </summary>
    public static void BindTutorials(Container container)
    {
        container.Bind<ActionService>();
        container.Bind<HideTutorialArrowAction>();
        container.Bind<ShowTutorialArrowAction>();
        container.Bind<ShowLessonAction>();
        container.Bind<ToggleTutorialTargetObjectAction>();
        container.Bind<ToggleAnimationAction>();
        container.Bind<ToggleViewportIndicatorAction>();
        container.Bind<ToggleWorldObjectEffectAction>();
        container.Bind<ToggleWorldObjectHighlightAction>();
        container.Bind<TutorialController>();
        container.Bind<TutorialMissionAnalyticListener>();
        container.Bind<SkillTutorialController>();
    }
}
