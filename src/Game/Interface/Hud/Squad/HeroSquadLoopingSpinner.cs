/*
 * Shows the squad as entries on a wheel and turns touches into choices of a hero. The wheel reads
 * its entries through the HeroSquadView given to SetSquadView, so that call must come before items
 * are made, filled or selected. Drags and taps first ask the squad's view model whether a choice
 * is allowed. An accepted choice goes to the entry's model as a command, and the new state comes
 * back through the entry's binding.
 */
namespace Korrin.UI;

public sealed class HeroSquadMemberSpinnerView : ComponentViewBase<HeroSquadMemberSpinnerViewModel>
{
    private static readonly Color Fallen = new(0.35f, 0.38f, 0.55f);

    public List<SceneObject> SelectedBackGOs { get; init; } = [];
    public required Picture CharacterIcon { get; init; }
    public required SceneObject NameHPPanel { get; init; }
    public required LocalizedLabel NameLabel { get; init; }
    public required HealthBar Health { get; init; }
    public SceneObject? TutorialTargetObjectView { get; init; }

    /// <summary>
    /// Called both by the state binding and by the wheel's Highlight, and the later call wins, so
    /// an entry can look selected while another hero is in play.
    /// </summary>
    public void ActivateHighlight(bool isActive)
    {
        foreach (var back in SelectedBackGOs)
            back.IsActive = isActive;
        NameHPPanel.IsActive = isActive;
        if (Find<UiGroup>() is { } group)
            group.Alpha = isActive ? 1 : InputSkillSpinnerView.AsideAlpha;
        if (isActive)
            Transform.SiblingIndex = int.MaxValue;
    }

    protected override void OnBind(HeroSquadMemberSpinnerViewModel model)
    {
        Follow(model.Icon, icon => CharacterIcon.Sprite = icon);
        Follow(
            model.State,
            state =>
            {
                ActivateHighlight(state == HeroSquadMemberState.Selected);
                // Handed over with the state, so it is written again at each state change, and is
                // null when this view has no such object.
                model.TutorialTargetGameObject = TutorialTargetObjectView;
            }
        );
        Follow(model.Name, name => NameLabel.SetTermOrRawText(name));
        Follow(model.HealthBarConfiguration, Health.SetConfiguration);
        Follow(
            model.Health,
            health =>
            {
                Health.SetHealthImpact(health);
                CharacterIcon.Color = health <= 0 ? Fallen : Color.White;
            }
        );
    }
}

/// The squad as a wheel. Its owner may forbid turning it.
public sealed class HeroSquadLoopingSpinner : SelectionWheel<HeroSquadMemberSpinnerView>
{
    private HeroSquadView? _squadView;
    /// <summary>
    /// Set by a refused drag, and cleared by the next CanTap or by the next drag that is allowed.
    /// </summary>
    private bool _disableSelection;

    /// Raised only for a drag that was allowed.
    public event Action? OnBeginDragEvent;
    public event Action? OnEndDragEvent;
    protected override int MembersCount => _squadView?.SpinnerMembers.Count ?? 0;

    public void SetSquadView(HeroSquadView view) => _squadView = view;

    /// <summary>
    /// Entry 0 serves only to get a view from the factory; FillItem then binds the right one. The
    /// list must therefore hold at least one entry.
    /// </summary>
    protected override HeroSquadMemberSpinnerView MakeItem(Transform parent) => _squadView!.CreateHeroSquadMemberSpinnerView(0, parent);

    protected override void FillItem(HeroSquadMemberSpinnerView item, int index)
    {
        // Drops the previous model first, be it entry 0 from MakeItem or the hero shown here
        // before.
        item.Unbind();
        item.Bind(_squadView!.SpinnerMembers[index]);
    }

    protected override void Highlight(HeroSquadMemberSpinnerView item, bool isActive) => item.ActivateHighlight(isActive);

    protected override void OnCreated()
    {
        base.OnCreated();
        DragBegan += _ =>
        {
            // Decided anew at the start of each drag, so that a refused one cannot turn the wheel.
            CanDrag = MaySelect();
            _disableSelection = !CanDrag;
            if (CanDrag)
                OnBeginDragEvent?.Invoke();
        };
    }

    protected override void EndDrag()
    {
        OnEndDragEvent?.Invoke();
        base.EndDrag();
    }

    /// The touch that ended a refused drag chooses nothing.
    protected override bool CanTap()
    {
        if (!_disableSelection)
            return MaySelect();
        // The refusal holds for one tap only: this call answers false and allows dragging again,
        // and the next one asks MaySelect.
        _disableSelection = false;
        CanDrag = true;
        return false;
    }

    protected override void TrySelect(int index, HeroSquadMemberSelectType selectType)
    {
        var entry = _squadView!.SpinnerMembers[index];
        // The hero in play needs no switch, so the wheel only turns to him. For others the model
        // decides, and nothing scrolls here.
        if (entry.State.Value == HeroSquadMemberState.Selected)
            TryScrollTo(index);
        else
            entry.TrySelect.Execute(entry, selectType);
    }

    private bool MaySelect()
    {
        var model = _squadView?.ViewModel;
        // The command lets its listeners renew the permission, which HeroSquadView copies into
        // CanSelectNewMember. Reading the flag before this would give the older answer.
        model?.UpdateCanSelectNewMember.Execute(model);
        return _squadView?.CanSelectNewMember == true;
    }
}
