/*
 * Places skill buttons in one layout and reports where they are on the screen. AddSkill prefers a
 * prepared button that lists the skill's family and otherwise has the factory create a view in a
 * slot; RemoveSkill and ClearSlots undo this, giving only factory views back. Changes mark the
 * positions as dirty, and the owner is expected to call UpdateTargetPositionsIfDirty once a frame,
 * which refills the position tables until the countdown has run out. Meanwhile the layout checks
 * its slots in each frame and hides those without an active button.
 */
namespace Korrin.UI;

/// A button reserved for skills of certain families; the second button shows the same skill.
public sealed record SkillButtonPrepared
{
    public List<string> SkillFamily { get; set; } = [];
    public required SkillInputView Button { get; init; }
    public SkillInputView? AdditionalButton { get; init; }
}

public sealed record SkillsViewVariant(SkillsViewVariantName Name, InputPopupSkillsViewVariant View);

/// One layout of the skill buttons: some skills have fixed places, all others take free ones.
public sealed class InputPopupSkillsViewVariant : SceneComponent
{
    /// Frames after a change in which the places are read again, until the layout is complete.
    private const int TargetPositionDirtyFrameCount = 2;
    /// <summary>
    /// One view for each placed skill. Of a prepared pair only the main button is listed; the
    /// second is reached through ButtonsOf.
    /// </summary>
    private readonly List<SkillInputView> _skills = [];
    private int _targetPositionsDirtyFrameCount = TargetPositionDirtyFrameCount;

    public List<SkillButtonPrepared> PreparedButtons { get; init; } = [];
    public List<UiBox> SlotsForSkills { get; init; } = [];

    public void MarkTargetPositionsDirty() => _targetPositionsDirtyFrameCount = TargetPositionDirtyFrameCount;

    public void AddSkill(IComponentViewFactory factory, SkillInputViewModel model)
    {
        if (PreparedButtons.Find(prepared => prepared.SkillFamily.Contains(model.SkillFamilyValue ?? "")) is { } ready)
        {
            _skills.Add(ready.Button);
            foreach (var button in ButtonsOf(ready))
            {
                button.SceneObject.IsActive = true;
                button.Bind(model);
            }
        }
        else
        {
            // Without any slot the skill is dropped and never enters _skills, so a later
            // RemoveSkill for it finds nothing and returns.
            if (SlotsForSkills.Count == 0)
                return;
            // A skill without a free place covers the last one, so that it is shown at all.
            var slot = SlotsForSkills.Find(place => place.Transform.ChildCount == 0) ?? SlotsForSkills[^1];
            var button = (SkillInputView)factory.Get(model, slot.Transform, useDi: true);
            button.Get<UiBox>().Offset = Vector2.Zero;
            _skills.Add(button);
        }
        MarkTargetPositionsDirty();
    }

    public void RemoveSkill(IComponentViewFactory factory, SkillInputViewModel? model)
    {
        if (model is null || _skills.Find(skill => model.Equals(skill.ViewModel)) is not { } view)
            return;
        _skills.Remove(view);
        // Prepared buttons belong to the layout, so they are hidden for later use; only views made
        // by the factory go back to it.
        if (PreparedButtons.Find(prepared => prepared.Button == view) is { } ready)
        {
            foreach (var button in ButtonsOf(ready))
            {
                button.Release();
                button.Unbind();
                button.SceneObject.IsActive = false;
            }
        }
        else
        {
            Free(view);
            factory.Release(view);
        }
        MarkTargetPositionsDirty();
    }

    public void ClearSlots(IComponentViewFactory factory)
    {
        // Prepared buttons are freed but not hidden here, and their second buttons stay bound
        // until HidePreparedButtons is called.
        foreach (var skill in _skills)
        {
            Free(skill);
            if (!PreparedButtons.Exists(prepared => prepared.Button == skill))
                factory.Release(skill);
        }
        _skills.Clear();
        MarkTargetPositionsDirty();
    }

    public void HidePreparedButtons()
    {
        foreach (var prepared in PreparedButtons)
        {
            foreach (var button in ButtonsOf(prepared))
                button.Release();
            prepared.Button.SceneObject.IsActive = false;
            prepared.Button.ViewModel?.IsVisible.Value = false;
        }
        // Unbinding waits for a second pass, because the first one still needs the bound models to
        // set IsVisible.
        foreach (var prepared in PreparedButtons)
        foreach (var button in ButtonsOf(prepared))
            button.Unbind();
        MarkTargetPositionsDirty();
    }

    public void SetAllButtonsEnabled() => SetAllEnabled(true);

    public void SetAllButtonsDisabled() => SetAllEnabled(false);

    public void ShowAllButtons() => ShowAll(true);

    public void HideAllButtons() => ShowAll(false);

    /// <summary>
    /// Only switches on and shows the listed families; the others keep their state, so a caller who
    /// wants just these must disable the rest first.
    /// </summary>
    public void SetButtonsEnabled(IReadOnlyList<string> families)
    {
        foreach (var family in families)
        {
            foreach (var skill in _skills)
            {
                if (skill.SkillFamily != family)
                    continue;
                skill.IsEnabled = true;
                skill.SceneObject.IsActive = true;
                MarkTargetPositionsDirty();
            }
        }
    }

    /// <summary>
    /// Replaces the families of all prepared buttons. Skills that are already placed do not move;
    /// the new family counts for later AddSkill calls and for the reported positions.
    /// </summary>
    public void SetSingleActionButtonSkillFamily(string skillFamily)
    {
        foreach (var prepared in PreparedButtons)
            prepared.SkillFamily = [skillFamily];
        MarkTargetPositionsDirty();
    }

    public void ResetButtons()
    {
        // A main prepared button that carries a skill is also in _skills and is released twice, so
        // Release has to bear a repeated call.
        foreach (var prepared in PreparedButtons)
        foreach (var button in ButtonsOf(prepared))
            button.Release();
        foreach (var skill in _skills)
            skill.Release();
        MarkTargetPositionsDirty();
    }

    /// Reads the places only in the frames after a change.
    public void UpdateTargetPositionsIfDirty(
        Dictionary<string, Vector3> skillButtonPositions,
        Dictionary<string, Vector3> improvementPanelPositions
    )
    {
        if (_targetPositionsDirtyFrameCount < 1)
            return;
        skillButtonPositions.Clear();
        improvementPanelPositions.Clear();
        foreach (var skill in _skills)
            if (skill.SkillFamily.Length > 0)
                Note(skill.SkillFamily, skill, skill.Transform.Position);
        // Runs after the skills, so a visible prepared button overwrites an earlier entry of the
        // same family. It is noted for all its families, even without a skill bound to it.
        foreach (var prepared in PreparedButtons)
        {
            if (!prepared.Button.SceneObject.IsActiveInScene)
                continue;
            foreach (var family in prepared.SkillFamily)
                if (family.Length > 0)
                    Note(family, prepared.Button, prepared.Button.WorldPosition);
        }
        // The count falls only when positions were really read: after a change two calls read
        // them, and the third returns at the top.
        _targetPositionsDirtyFrameCount--;

        void Note(string family, SkillInputView view, Vector3 position)
        {
            skillButtonPositions[family] = position;
            improvementPanelPositions[family] = view.ImprovementWorldPosition;
        }
    }

    protected override void OnCreated() => Get<UiBox>().Resized += MarkTargetPositionsDirty;

    protected override void OnEnabled()
    {
        MarkTargetPositionsDirty();
        CloseGaps();
    }

    protected override void OnFrame() => CloseGaps();

    /// Hides places whose button is hidden, so that they take no room in the row.
    private void CloseGaps()
    {
        foreach (var slot in SlotsForSkills)
        {
            // Looks at the button's own switch and not at IsActiveInScene: inside a hidden slot no
            // button is active in the scene, so the slot could never open again. An empty slot is
            // hidden too, but AddSkill can still pick it, and the next check opens it.
            var isTaken = false;
            foreach (var button in slot.Transform.Children)
                isTaken |= button.SceneObject.IsActive;
            // Leaves unchanged slots alone; marking the positions dirty in every frame would have
            // them read without end.
            if (slot.SceneObject.IsActive == isTaken)
                continue;
            slot.SceneObject.IsActive = isTaken;
            MarkTargetPositionsDirty();
        }
    }

    private static IEnumerable<SkillInputView> ButtonsOf(SkillButtonPrepared prepared) =>
        prepared.AdditionalButton is { } second ? [prepared.Button, second] : [prepared.Button];

    private static void Free(SkillInputView view)
    {
        view.Release();
        view.DisableImprovement();
        view.Unbind();
    }

    private void SetAllEnabled(bool areEnabled)
    {
        foreach (var skill in _skills)
            skill.IsEnabled = areEnabled;
    }

    private void ShowAll(bool areShown)
    {
        foreach (var skill in _skills)
            skill.SceneObject.IsActive = areShown;
        MarkTargetPositionsDirty();
    }
}
