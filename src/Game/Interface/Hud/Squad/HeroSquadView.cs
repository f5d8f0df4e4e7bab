/*
 * Shows the squad either as a list of cards or as a wheel, and switches between them when the
 * model asks. Cards are views made by the factory and kept in _members; for the wheel only the
 * models are kept, in _spinnerMembers, and the wheel asks this view for their count and views. The
 * wheel's drag and update events are passed on to the model's commands until unbinding. Each frame
 * the key prompts and the lesson target are set anew.
 */
namespace Korrin.UI;

public sealed class HeroSquadView : ComponentViewBase<HeroSquadViewModel>
{
    /// <summary>
    /// The names run Hero1 to Hero9 and then Hero0, since 10 % 10 is 0, like the digits on a
    /// keyboard.
    /// </summary>
    private static readonly string[] HeroKeys = [.. Enumerable.Range(1, 10).Select(number => $"Hero{number % 10}")];
    private const string NextHeroKey = "NextHero";
    private readonly CoroutineContainer _spinnerScrollTo = new();
    /// <summary>
    /// In order of arrival; the position decides which key a card shows.
    /// </summary>
    private readonly List<HeroSquadMemberView> _members = [];
    private readonly List<HeroSquadMemberSpinnerViewModel> _spinnerMembers = [];
    /// <summary>
    /// Starts as None, which TrySwitchMode never asks for, so its first call always sets up the
    /// objects.
    /// </summary>
    private HeroSquadViewMode _viewMode;

    public required Transform MemberListParent { get; init; }
    public required HeroSquadLoopingSpinner HeroSquadLoopingSpinner { get; init; }
    public required GridLayout MembersLayoutGroup { get; init; }
    public required Canvas Canvas { get; init; }
    public bool CanSelectNewMember { get; private set; }
    public IReadOnlyList<HeroSquadMemberSpinnerViewModel> SpinnerMembers => _spinnerMembers;

    public HeroSquadMemberSpinnerView CreateHeroSquadMemberSpinnerView(int itemIndex, Transform parent) =>
        (HeroSquadMemberSpinnerView)ComponentFactory!.Get(_spinnerMembers[itemIndex], parent, useDi: true);

    protected override void OnBind(HeroSquadViewModel model)
    {
        // Must precede the entries: adding one makes the wheel recount, and it counts through this
        // view.
        HeroSquadLoopingSpinner.SetSquadView(this);
        Follow(model.Members, AddMember, RemoveMember);
        Follow(model.SpinnerMembers, AddSpinnerMember, RemoveSpinnerMember);
        // Adds what the model already holds. AddMember and AddSpinnerMember ignore known items, so
        // one that is also reported by Follow gets no second view or entry.
        foreach (var card in model.Members)
            AddMember(card);
        foreach (var entry in model.SpinnerMembers)
            AddSpinnerMember(entry);
        Follow(model.CanSelectNewMember, canSelect => CanSelectNewMember = canSelect);
        // Comes after the entries are added, because TrySwitchMode falls back to the list while
        // there are none.
        Follow(model.IsSpinnerSelectorOn, isOn => TrySwitchMode(isOn));
        Obey(model.ScrollTo, entry => _spinnerScrollTo.Start(SpinnerScrollTo(entry)));
        HeroSquadLoopingSpinner.OnBeginDragEvent += model.OnSpinnerDragBegin.Execute;
        HeroSquadLoopingSpinner.OnEndDragEvent += model.OnSpinnerDragEnd.Execute;
        HeroSquadLoopingSpinner.OnUpdateViewEvent += model.OnUpdateView.Execute;
        OnUnbinding(() =>
        {
            // Removal works because delegates for the same method of the same command are equal.
            // Without it the wheel would go on driving the old model.
            HeroSquadLoopingSpinner.OnBeginDragEvent -= model.OnSpinnerDragBegin.Execute;
            HeroSquadLoopingSpinner.OnEndDragEvent -= model.OnSpinnerDragEnd.Execute;
            HeroSquadLoopingSpinner.OnUpdateViewEvent -= model.OnUpdateView.Execute;
        });
    }

    protected override void OnUnbind()
    {
        // A scroll still waiting would otherwise go on for an entry of the model being left.
        _spinnerScrollTo.Stop();
        if (ViewModel!.IsSpinnerSelectorOn.Value)
            HeroSquadLoopingSpinner.Reset(0);
    }

    /// Each hero keeps his key, whoever is in play. Gamepads have only a key for the next hero: it is shown on that hero's card.
    protected override void OnFrame()
    {
        // Looked up each frame, since health and the hero in play can change at any time. In a
        // squad of one the next hero is that same hero.
        var next = ViewModel!.Beside(ViewModel.Played, 1);
        for (var i = 0; i < _members.Count; i++)
        {
            var isNext = _members[i].ViewModel == next;
            // The first card shows Hero1, the tenth Hero0, and an eleventh an empty name. On a
            // gamepad the next hero's card shows NextHero instead of its own key.
            _members[i].Prompt?.Action = isNext && Input.Kind == InputKind.Pad ? NextHeroKey : HeroKeys.ElementAtOrDefault(i) ?? "";
            _members[i].TutorialTarget?.TutorialTargetObjectTag = isNext ? NextHeroKey : "";
        }
    }

    protected override void OnMakeVisible() => Canvas.IsOn = true;

    protected override void OnMakeInvisible() => Canvas.IsOn = false;

    private void AddMember(HeroSquadMemberViewModel card)
    {
        if (_members.Exists(view => view.ViewModel == card))
            return;
        var view = (HeroSquadMemberView)ComponentFactory!.Get(card, MemberListParent, useDi: true);
        _members.Add(view);
    }

    private void RemoveMember(HeroSquadMemberViewModel card)
    {
        if (_members.Find(view => view.ViewModel == card) is not { } known)
            return;
        _members.Remove(known);
        ComponentFactory!.Release(known);
    }

    private void AddSpinnerMember(HeroSquadMemberSpinnerViewModel entry)
    {
        if (_spinnerMembers.Contains(entry))
            return;
        _spinnerMembers.Add(entry);
        // The list is changed first, because the wheel's MembersCount reads it.
        HeroSquadLoopingSpinner.ChangeItemsCountWithChecks(_spinnerMembers.Count);
    }

    private void RemoveSpinnerMember(HeroSquadMemberSpinnerViewModel entry)
    {
        if (_spinnerMembers.Remove(entry))
            HeroSquadLoopingSpinner.ChangeItemsCountWithChecks(_spinnerMembers.Count);
    }

    private void TrySwitchMode(bool isSpinnerSelectorOn)
    {
        isSpinnerSelectorOn &= _spinnerMembers.Count > 0; // no wheel without heroes on it
        var mode = isSpinnerSelectorOn ? HeroSquadViewMode.Spinner : HeroSquadViewMode.List;
        if (mode == _viewMode)
            return;
        _viewMode = mode;
        // Grid and wheel get opposite values, so after a switch just one of them is active.
        MembersLayoutGroup.SceneObject.IsActive = !isSpinnerSelectorOn;
        HeroSquadLoopingSpinner.IsOn = isSpinnerSelectorOn;
        HeroSquadLoopingSpinner.SceneObject.IsActive = isSpinnerSelectorOn;
    }

    private Routine SpinnerScrollTo(HeroSquadMemberSpinnerViewModel entry)
    {
        // The wheel may still be off when a scroll is requested, so this waits until it works.
        yield return Wait.Until(() => HeroSquadLoopingSpinner.IsWorking);
        yield return Wait.Frame;
        yield return Wait.Frame;
        // The wheel can be switched off during the two frames, hence the second check. The index
        // is looked up only now, so that entries added or removed meanwhile are counted.
        if (HeroSquadLoopingSpinner.IsWorking)
            HeroSquadLoopingSpinner.TryScrollTo(_spinnerMembers.IndexOf(entry));
    }
}
