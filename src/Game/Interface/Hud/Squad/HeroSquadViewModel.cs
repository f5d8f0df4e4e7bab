using R3;

namespace Korrin.UI;

public enum HeroSquadViewMode
{
    None,
    List,
    Spinner,
}

/// Whether a hero of the squad is the one in play.
public enum HeroSquadMemberState
{
    /// The hero in play.
    Selected,

    /// Any other hero of the squad.
    Active,
}

public enum HeroSquadMemberUltimate
{
    NotObtained,

    /// The hero has learnt the ultimate skill, which is still filling with energy.
    Active,
    ReadyToUse,
}

public enum HeroSquadMemberSelectType
{
    Tap,
    Scroll,
}

/// The player's squad on the battle screen: cards, or a wheel.
public sealed class HeroSquadViewModel : ComponentViewModelBase
{
    public ReactiveList<HeroSquadMemberViewModel> Members { get; } = new();
    public ReactiveList<HeroSquadMemberSpinnerViewModel> SpinnerMembers { get; } = new();
    public ReactiveProperty<bool> CanSelectNewMember { get; } = new();
    public ReactiveProperty<bool> IsSpinnerSelectorOn { get; } = new();
    public INotifyCommand<HeroSquadViewModel> UpdateCanSelectNewMember { get; } = new NotifyCommand<HeroSquadViewModel>();

    /// Blocks the choice of a hero for this many seconds.
    public INotifyCommand<float> BlockHeroSelection { get; } = new NotifyCommand<float>();
    public INotifyCommand<HeroSquadMemberSpinnerViewModel> ScrollTo { get; } = new NotifyCommand<HeroSquadMemberSpinnerViewModel>();
    public IActionCommand OnSpinnerDragBegin { get; } = new ActionCommand();
    public IActionCommand OnSpinnerDragEnd { get; } = new ActionCommand();
    public IActionCommand OnUpdateView { get; } = new ActionCommand();

    /// The card of the hero in play.
    public HeroSquadMemberViewModel? Played
    {
        get
        {
            for (var i = 0; i < Members.Count; i++)
                if (Members[i].State.Value == HeroSquadMemberState.Selected)
                    return Members[i];
            return null;
        }
    }

    /// The hero whom the key for the next hero selects, or with -1 the previous one. Defeated heroes are skipped as long as another one
    /// stands.
    public HeroSquadMemberViewModel? Beside(HeroSquadMemberViewModel? from, int step)
    {
        var start = 0;
        while (start < Members.Count && Members[start] != from)
            start++;
        for (var i = 1; i < Members.Count; i++)
            if (At(start + i * step) is { Health.Value: > 0 } standing)
                return standing;
        return Members.Count == 0 ? null : At(start + step);
    }

    private HeroSquadMemberViewModel At(int place) => Members[(place % Members.Count + Members.Count) % Members.Count];
}

public sealed class HeroSquadMemberViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();

    /// A term.
    public ReactiveProperty<string?> Name { get; } = new();
    public ReactiveProperty<bool> IsVisible { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> HealthBarConfiguration { get; } = new();
    public ReactiveProperty<HeroSquadMemberState> State { get; } = new();
    public ReactiveProperty<float> Health { get; } = new();
    public ReactiveProperty<float> AttackPower { get; } = new();
    public ReactiveProperty<HeroSquadMemberUltimate> Ultimate { get; } = new();
    public INotifyCommand<HeroSquadMemberViewModel, HeroSquadMemberSelectType> TrySelect { get; } =
        new NotifyCommand<HeroSquadMemberViewModel, HeroSquadMemberSelectType>();
}

public sealed class HeroSquadMemberSpinnerViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<HeroSquadMemberState> State { get; } = new();

    /// A term.
    public ReactiveProperty<string?> Name { get; } = new();
    public ReactiveProperty<HealthBarConfiguration?> HealthBarConfiguration { get; } = new();
    public ReactiveProperty<float> Health { get; } = new();
    public INotifyCommand<HeroSquadMemberSpinnerViewModel, HeroSquadMemberSelectType> TrySelect { get; } =
        new NotifyCommand<HeroSquadMemberSpinnerViewModel, HeroSquadMemberSelectType>();

    /// The object that lessons point at.
    public SceneObject? TutorialTargetGameObject { get; set; }
}
