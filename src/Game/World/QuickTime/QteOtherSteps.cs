/*
 * Contains the steps that have no button of their own: a pause, a light at the screen edges, and a
 * group. The first two start a timer that calls CompleteStep, and stopping them stops the timer;
 * they never fail and, with an Impact of 0, don't count in the progress. The group builds its
 * children once, starts them together, and lets Judge decide its own result whenever a child ends.
 */
using R3;

namespace Korrin.World;

public sealed record QteWaitStepConfiguration : IQuickTimeEventStepConfiguration
{
    /// Seconds of game time.
    public float Duration { get; init; }
}

public sealed class QteWaitStep(QteWaitStepConfiguration config) : AbstractQteStep<QteWaitStepConfiguration>(config)
{
    private readonly CoroutineContainer _wait = new();

    protected override void OnStart() => _wait.Start(CoroutineExtention.WaitAndStart(Config.Duration, CompleteStep));

    protected override void OnStop() => _wait.Stop();
}

public sealed record QteShowVignetteStepConfig : IQuickTimeEventStepConfiguration
{
    public VignetteBlinkConfig BlinkConfig { get; init; } = new();
}

/// Makes the edges of the screen light up, and waits until that is over.
public sealed class QteShowVignetteStep(QteShowVignetteStepConfig config, ISignalObserver signalObserver)
    : AbstractQteStep<QteShowVignetteStepConfig>(config)
{
    private readonly CoroutineContainer _wait = new();

    protected override void OnStart()
    {
        signalObserver.Fire(new ShowVignetteSignal(Config.BlinkConfig));
        // The signal gives no answer when the blink is over, so the step measures the same
        // duration itself.
        _wait.Start(CoroutineExtention.WaitAndStart(Config.BlinkConfig.Duration, CompleteStep));
    }

    protected override void OnStop() => _wait.Stop();
}

public sealed record QteParallelStepsConfiguration : IQuickTimeEventStepConfiguration
{
    public IReadOnlyList<IQuickTimeEventStepConfiguration> ParallelSteps { get; init; } = [];
}

/// Several steps at the same time. It ends when all have succeeded or one has failed.
public sealed class QteParallelSteps : AbstractQteStep<QteParallelStepsConfiguration>
{
    private readonly List<IQuickTimeEventStep> _steps;

    public QteParallelSteps(QteParallelStepsConfiguration config, IQuickTimeEventStepsFactory factory)
        : base(config)
    {
        // The factory returns null for an unknown configuration, and OfType drops it. The group
        // then runs without that child.
        _steps = [.. config.ParallelSteps.Select(factory.Build).OfType<IQuickTimeEventStep>()];
        foreach (var step in _steps)
            step.Progress.Subscribe(_ => Report(_steps.Sum(each => each.Progress.CurrentValue)));
    }

    public override float Impact => _steps.Sum(step => step.Impact);

    protected override void OnStart()
    {
        // All handlers are attached before the first child starts, because a child may end inside
        // its own Start.
        foreach (var step in _steps)
            step.OnComplete += Judge;
        foreach (var step in _steps)
        {
            // Judge has already stopped the children and removed itself. A child started now would
            // run with nobody listening.
            if (State != QuickTimeEventStepState.Running)
                return; // an earlier step has failed at once
            step.Start();
        }
    }

    protected override void OnStop()
    {
        // Comes first, so that nothing a child raises while it stops can reach Judge.
        Forget();
        foreach (var step in _steps)
            step.Stop();
    }

    private void Judge()
    {
        // Failure is looked for first: one failed child of three is enough, whatever the others
        // do.
        if (_steps.Exists(step => step.State == QuickTimeEventStepState.Failed))
        {
            // Stops the children that are still running before listeners hear of the failure. It
            // also detaches Judge, so the group can't end twice.
            OnStop();
            FailStep();
        }
        else if (_steps.TrueForAll(step => step.State == QuickTimeEventStepState.Complete))
        {
            Forget();
            CompleteStep();
        }
    }

    private void Forget()
    {
        foreach (var step in _steps)
            step.OnComplete -= Judge;
    }
}
