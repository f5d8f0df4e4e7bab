using System.Globalization;

namespace Korrin.UI.ViewMediators;

/// Points at the target of the present lesson.
public sealed class TutorialPopupViewMediator(
    IWindowProvider windowProvider,
    TutorialController tutorialController,
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService views
) : AbstractPopupViewMediator<TutorialPopupViewModel>(windowProvider)
{
    private const float Glance = 0.1f; // seconds

    /// Real seconds that a window may need to lay out its widgets.
    private const float Opening = 1;

    private readonly CoroutineContainer _updateArrowRoutine = new();
    private TutorialTargetObjectView? _previousTutorialTargetObjectView;

    private HeroesScreenViewModel Heroes => windowModelsFactory.Build<HeroesScreenViewModel>(asSingle: true);

    protected override void OnInitialize(TutorialPopupViewModel viewModel)
    {
        tutorialController.StepUpdate += Show;
        views.CurrentViewChanged += LookAgain;
    }

    protected override void OnDispose()
    {
        tutorialController.StepUpdate -= Show;
        views.CurrentViewChanged -= LookAgain;
        _updateArrowRoutine.Stop();
    }

    /// The target may now be covered by another window, or no longer be covered. Without a step, the arrow belongs to a lesson in the world.
    private void LookAgain(string view, string before)
    {
        if (tutorialController.Step is not null)
            tutorialController.ShowStepAgain();
    }

    private void Show(MetaTutorialConfiguration.TutorialStep? step) => _updateArrowRoutine.Start(UpdateArrow(step));

    private Routine UpdateArrow(MetaTutorialConfiguration.TutorialStep? step)
    {
        if (_previousTutorialTargetObjectView is { IsAlive: true } before)
        {
            before.LayerChange(false);
            before.StopAnimation();
        }
        ViewModel.Arrow.IsVisible.Value = false;
        ViewModel.Point.IsVisible.Value = false;
        ViewModel.Arrow.Hint.Value = null;
        yield return Wait.EndOfFrame;
        if (step is null || step.HighlightObject == TutorialTargetObjectTag.None)
            yield break;
        _previousTutorialTargetObjectView = FindArrowTarget(step);
        if (_previousTutorialTargetObjectView is not { IsAlive: true } target)
            yield break;
        // The target is drawn above everything else, and could be pressed through a window that covers it. The lesson waits until it is in
        // front.
        while (step.IsPointActive && target.IsAlive && target.Find<Button>() is { } button && !button.Get<UiBox>().IsInFront)
            yield return Wait.RealSeconds(Glance);
        if (!target.IsAlive)
            yield break;

        ViewModel.Arrow.IsVisible.Value = true;
        ViewModel.Point.IsVisible.Value = step.IsPointActive;
        target.PlayAnimation();
        ViewModel.Arrow.SnapToObject.Execute(target.Target, step.ArrowPosition);
        ViewModel.Point.SnapToObject.Execute(target.Target, () => target.LayerChange(step.IsPointActive));
        if (target.Find<Button>() is { } reached && reached.Find<KeyClick>()?.Keys.Contains(Key.PadEast) != true)
            yield return Wait.For(BringFocusTo(reached));
    }

    /// Moves the focus to the target, for players who use it. A target that another window covers is left out, and so is the button for
    /// going back, which has a key of its own.
    private static Routine BringFocusTo(Button target)
    {
        yield return Wait.RealSeconds(Glance); // a new window counts as covering others only after a moment
        for (var waited = 0f; waited < Opening && target.IsAlive && !target.Get<UiBox>().IsInFront; waited += Glance)
            yield return Wait.RealSeconds(Glance);
        if (Ui.Focus is { } focus && IsChoiceInstead(focus, of: target))
            yield break;
        if (target.IsAlive && target.Get<UiBox>().IsInFront && (Ui.Focus is not null || Input.Kind == InputKind.Pad && Clock.Scale == 0))
            Ui.Focus = target.SceneObject;
    }

    /// True when the player has just chosen another page or hero, or another card of the same kind: then the focus stays there.
    private static bool IsChoiceInstead(SceneObject focus, Button of) =>
        focus.Name == of.SceneObject.Name
        || focus.Find<TabFace>() is { IsOpen: true }
            && (of.Find<TabFace>() is not null || of.Find<CharacterSelectButtonView>(In.Parents) is not null);

    private TutorialTargetObjectView? FindArrowTarget(MetaTutorialConfiguration.TutorialStep step)
    {
        var found = step.HighlightObject switch
        {
            TutorialTargetObjectTag.SkillSlot => FindSkill(Heroes.CharacterSkillTreeViewModel, step.StringParameter)
                ?? FindSkill(Heroes.GadgetSelectViewModel.GadgetUpgradeViewModel.SkillTreeViewModel, step.StringParameter),
            TutorialTargetObjectTag.HeroSlot => int.TryParse(step.StringParameter, CultureInfo.InvariantCulture, out var from)
                ? Heroes
                    .CharacterSelectViewModel.Characters.Skip(from)
                    .FirstOrDefault(card => card.ButtonType.Value is CharacterSelectButtonType.Obtain or CharacterSelectButtonType.Dead)
                    ?.SceneObject
                : null,
            TutorialTargetObjectTag.GadgetSlot => Heroes
                .GadgetSelectViewModel.GadgetFamilySelectViewModel.SelectMany(family => family.Gadgets)
                .FirstOrDefault(gadget => gadget.GadgetId.Value == step.StringParameter)
                ?.SceneObject,
            TutorialTargetObjectTag.SkinSlot => Heroes
                .SkinsSelectViewModel.Skins.FirstOrDefault(skin => skin.CellType.Value == CharacterSkinCellType.Get)
                ?.SceneObject,
            TutorialTargetObjectTag.HeroChangeSlot => FindNextHero() ?? tutorialController.GetObjectByTag(step.HighlightObject.ToString()),
            TutorialTargetObjectTag.HeroSpinnerChangeSlot => windowModelsFactory
                .Build<BattleScreenViewModel>(asSingle: true)
                .HeroSquadViewModel.SpinnerMembers.FirstOrDefault(member => member.State.Value != HeroSquadMemberState.Selected)
                ?.TutorialTargetGameObject,
            TutorialTargetObjectTag.BattlePassReward => FindReward(
                windowModelsFactory.Build<BattlePassScreenModel>(asSingle: true),
                step.StringParameter
            ),
            _ => tutorialController.GetObjectByTag(step.HighlightObject.ToString()),
        };
        var target = found is { IsAlive: true } ? found.Find<TutorialTargetObjectView>() : null;
        return target?.Cheaper is { } cheaper && cheaper.Get<Button>().IsInteractive ? cheaper : target;
    }

    /// The card with the gamepad's key for the next hero.
    private SceneObject? FindNextHero()
    {
        var squad = windowModelsFactory.Build<BattleScreenViewModel>(asSingle: true).HeroSquadViewModel;
        return squad.Beside(squad.Played, 1)?.SceneObject;
    }

    /// The upper reward of the page that the step names. Without a page, the first reward that can be taken, with the upper row first.
    private static SceneObject? FindReward(BattlePassScreenModel logbook, string? page) =>
        !string.IsNullOrEmpty(page)
            ? logbook.TopElements.FirstOrDefault(reward => reward.Number.Value.ToString(CultureInfo.InvariantCulture) == page)?.SceneObject
            : logbook
                .TopElements.Concat(logbook.BottomElements)
                .FirstOrDefault(reward => reward.State.Value == RewardCellState.Available)
                ?.SceneObject;

    private static SceneObject? FindSkill(SkillTreeViewModel tree, string skill) =>
        tree.Skills.SelectMany(tier => tier).FirstOrDefault(cell => cell.SkillId.Value == skill)?.SceneObject;
}
