/*
 * Lets the player turn a wheel of skills and pick one of them. InputSkillLoopingSpinner reads its
 * members from the popup given to SetInputPopupView, makes and fills the items of the wheel, and
 * turns a choice into the TrySelect command of the member. Until the popup is set, the count is 0.
 * A bound item follows its own view model, so its highlight comes from IsSelected as well as from
 * the wheel.
 */
using R3;

namespace Korrin.UI;

/// One skill on the wheel, on which several skills share a button.
public sealed class InputSkillSpinnerViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<bool> IsSelected { get; } = new();
    public string SkillFamily { get; set; } = "";
    public INotifyCommand<InputSkillSpinnerViewModel> TrySelect { get; } = new NotifyCommand<InputSkillSpinnerViewModel>();
}

public sealed class InputSkillSpinnerView : ComponentViewBase<InputSkillSpinnerViewModel>
{
    internal const float AsideAlpha = 0.45f;

    public required Picture Icon { get; init; }
    public List<SceneObject> SelectedGraphics { get; init; } = [];

    public void ActivateHighlight(bool isActive)
    {
        foreach (var graphic in SelectedGraphics)
            graphic.IsActive = isActive;
        if (Find<UiGroup>() is { } group)
            group.Alpha = isActive ? 1 : AsideAlpha;
        // Asks for the last place among the siblings; losing the highlight does not move the item
        // back.
        if (isActive)
            Transform.SiblingIndex = int.MaxValue;
    }

    protected override void OnBind(InputSkillSpinnerViewModel model)
    {
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(model.IsSelected, ActivateHighlight);
    }
}

/// The wheel on which the player chooses the skill that gets a place among the buttons.
public sealed class InputSkillLoopingSpinner : SelectionWheel<InputSkillSpinnerView>
{
    private InputPopupView? _inputPopupView;
    private bool _skipEndDragSelection;

    protected override int MembersCount => GetMembersCount();

    public void SetInputPopupView(InputPopupView view) => _inputPopupView = view;

    public int GetMembersCount() => _inputPopupView?.SpinnerMembers.Count ?? 0;

    /// The nearest place on the wheel with a skill of this family; -1 if there is none.
    public int GetPreferredIndex(InputSkillSpinnerViewModel? member)
    {
        if (member is null)
            return -1;
        // Without a middle item, distance is measured from CurrentIndex. On a tie the lower index
        // stays, because the comparison is strict: with the anchor at 3 and matches at 1 and 5,
        // the result is 1.
        var anchor = Middle is { } middle ? IndexOf(middle) : CurrentIndex;
        var best = -1;
        for (var i = 0; i < MembersCount; i++)
            if (
                _inputPopupView!.SpinnerMembers[i].SkillFamily == member.SkillFamily
                && (best < 0 || Math.Abs(i - anchor) < Math.Abs(best - anchor))
            )
                best = i;
        return best;
    }

    /// Ends a drag that was interrupted, without choosing a skill.
    public void CompleteInterruptedDrag()
    {
        if (!IsDragging)
            return;
        // Set before the interruption, so that the EndDrag it leads to skips the base call.
        // EndDrag then clears the flag, and the next drag ends as usual.
        _skipEndDragSelection = true;
        InterruptDrag();
    }

    public void ReleaseInput() => CompleteInterruptedDrag();

    protected override InputSkillSpinnerView MakeItem(Transform parent) => _inputPopupView!.CreateInputSkillSpinnerView(0, parent);

    protected override void FillItem(InputSkillSpinnerView item, int index)
    {
        if (!IsValidIndex(index))
            return;
        // The item may still be bound to the skill it showed before.
        item.Unbind();
        item.Bind(_inputPopupView!.SpinnerMembers[index]);
    }

    protected override void Highlight(InputSkillSpinnerView item, bool isActive) => item.ActivateHighlight(isActive);

    protected override void EndDrag()
    {
        if (!_skipEndDragSelection)
            base.EndDrag();
        _skipEndDragSelection = false;
    }

    protected override void OnDisabled() => CompleteInterruptedDrag();

    protected override void TrySelect(int index, HeroSquadMemberSelectType selectType)
    {
        if (!IsValidIndex(index))
            return;
        var member = _inputPopupView!.SpinnerMembers[index];
        // The command goes out only for a skill that is not selected yet, but the wheel scrolls in
        // both cases.
        if (!member.IsSelected.Value)
            member.TrySelect.Execute(member);
        TryScrollTo(index);
    }
}
