namespace Korrin.Session.Tutorial;

public sealed record HideTutorialArrowActionConfig : IActionConfig;

public sealed record ShowTutorialArrowActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    public TutorialArrowPosition ArrowPosition { get; init; } = TutorialArrowPosition.Bottom;

    /// A text that explains the button.
    public LocalizationId? Hint { get; init; }
}

/// Shows what a key or stick does that has no button on the screen. Without hints it hides the lesson.
public sealed record ShowLessonActionConfig : IActionConfig
{
    public IReadOnlyList<KeyHint> Hints { get; init; } = [];
}

public sealed record ToggleTutorialTargetObjectActionConfig : IActionConfig
{
    public required string TargetObjectTag { get; init; }
    public bool State { get; init; }
}

/// Hides the arrow, and lets the lessons in windows use it again.
public sealed class HideTutorialArrowAction(IWindowModelsFactory windowModelsFactory, TutorialController tutorialController)
    : LogicAction<HideTutorialArrowActionConfig>
{
    protected override void Execute(HideTutorialArrowActionConfig config)
    {
        windowModelsFactory.Build<TutorialPopupViewModel>(asSingle: true).Arrow.IsVisible.Value = false;
        tutorialController.ShowStepAgain();
    }
}

/// Moves the arrow to the first object of the tag that is on the screen.
public sealed class ShowTutorialArrowAction(ITutorialTargetObjectRegistry registry, IWindowModelsFactory windowModelsFactory)
    : LogicAction<ShowTutorialArrowActionConfig>
{
    protected override void Execute(ShowTutorialArrowActionConfig config)
    {
        var arrow = windowModelsFactory.Build<TutorialPopupViewModel>(asSingle: true).Arrow;
        var target = registry.FindButton(config.TargetObjectTag);
        if (target is null)
            DevLogs.LogWarning($"[Tutorial] No active UI target registered for arrow tag '{config.TargetObjectTag}'.");
        else
        {
            arrow.SnapToObject.Execute(target, config.ArrowPosition);
            arrow.KeepTo.Execute(() => registry.FindButton(config.TargetObjectTag));
        }
        arrow.Hint.Value = target is null ? null : config.Hint;
        arrow.IsVisible.Value = target is not null;
    }
}

public sealed class ToggleTutorialTargetObjectAction(ITutorialTargetObjectRegistry registry)
    : LogicAction<ToggleTutorialTargetObjectActionConfig>
{
    protected override void Execute(ToggleTutorialTargetObjectActionConfig config)
    {
        foreach (var target in registry.FindTargetObjects(config.TargetObjectTag))
            target.IsActive = config.State;
    }
}

public sealed class ShowLessonAction(IWindowModelsFactory windowModelsFactory) : LogicAction<ShowLessonActionConfig>
{
    protected override void Execute(ShowLessonActionConfig config) =>
        windowModelsFactory.Build<TutorialPopupViewModel>(asSingle: true).Lesson.Value = config.Hints;
}
