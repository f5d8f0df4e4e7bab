/*
 * Announces a filled logbook page with its reward, or with a row of skill slots that are
 * highlighted in turn. BattlePassLevelUpView copies the view model's values into labels and
 * pictures, and hands SkillSlots to ShowEach for the slots' own views. A slot works in both
 * directions: IsInLight drives its size and light, while the view writes IsRead back and executes
 * Choose when the focus arrives. The views never set IsInLight, so the code that fills the models
 * has to move the highlight.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// <summary>
/// Cash is the first member, so a new model's Type is Cash until it is set. The collect window
/// shows its equip button for Skin, Character and Gadget only.
/// </summary>
public enum RewardViewType
{
    Cash,
    Character,
    Skill,
    Gadget,
    Skin,
}

/// Announces a page of the logbook that was just filled.
public interface IBattlePassLevelUpNotifier
{
    void Notify(int level);
}

/// The reward of a page, or several skills of which the player will get one. They are highlighted in turn.
public sealed class BattlePassLevelUpViewModel : ScreenViewModelBase
{
    /// The logbook's emblem, and what stands behind the page's number.
    public ReactiveProperty<Sprite?> DistrictIcon { get; } = new();
    public ReactiveProperty<Sprite?> LevelBg { get; } = new();
    /// <summary>
    /// Serves both as the number shown and as the count of filled pages: marks 0 to Level - 1 are
    /// lit.
    /// </summary>
    public ReactiveProperty<int> Level { get; } = new();
    public ReactiveProperty<int> Pages { get; } = new();

    /// Terms, or plain texts.
    public ReactiveProperty<string> LevelUpKey { get; } = new("");
    public ReactiveProperty<string> Invitation { get; } = new("");
    public ReactiveProperty<string> TitleText { get; } = new("");
    public ReactiveProperty<string> Description { get; } = new("");
    public ReactiveProperty<RewardViewType> Type { get; } = new();
    public ReactiveList<BattlePassSkillRewardViewModel> SkillSlots { get; } = new();
    public IActionCommand Close { get; } = new ActionCommand();
    public IActionCommand Later { get; } = new ActionCommand();
}

public sealed class BattlePassSkillRewardViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();
    public ReactiveProperty<string> TitleKey { get; } = new("");
    public ReactiveProperty<int> Amount { get; } = new();

    /// True while this skill is highlighted.
    public ReactiveProperty<bool> IsInLight { get; } = new();

    /// True while the focus is on this skill: then it stays highlighted.
    public bool IsRead { get; set; }
    public IActionCommand Choose { get; } = new ActionCommand();
}

public sealed class BattlePassLevelUpView : ScreenViewBase<BattlePassLevelUpViewModel>
{
    public required Picture DistrictIcon { get; init; }
    public required Picture LevelBg { get; init; }
    public required Label LevelText { get; init; }
    public required LocalizedLabel Title { get; init; }
    public required LocalizedLabel Invitation { get; init; }
    public required LocalizedLabel RewardName { get; init; }
    public required LocalizedLabel RewardText { get; init; }
    public required Transform SlotsParent { get; init; }
    public required PipRow Pages { get; init; }
    public required Button CloseButton { get; init; }
    public required Button LaterButton { get; init; }

    protected override void OnBind(BattlePassLevelUpViewModel model)
    {
        Follow(model.DistrictIcon, emblem => DistrictIcon.Sprite = emblem);
        Follow(model.LevelBg, badge => LevelBg.Sprite = badge);
        // Pages is followed before Level, so that the row has its number of marks before Turn
        // lights them.
        Follow(model.Pages, pages => Pages.Count = pages);
        Follow(model.Level, Turn);
        Follow(model.LevelUpKey, term => Title.SetTermOrRawText(term));
        Follow(model.Invitation, term => Invitation.SetTermOrRawText(term));
        Follow(model.TitleText, term => RewardName.SetTermOrRawText(term));
        Follow(model.Description, term => RewardText.SetTermOrRawText(term));
        ShowEach(model.SkillSlots, SlotsParent, useDi: true);
        OnClick(CloseButton, model.Close);
        OnClick(LaterButton, model.Later);
    }

    /// Lights the marks of all filled pages. Only the newest one is animated.
    private void Turn(int level)
    {
        LevelText.Text = level.ToString(CultureInfo.InvariantCulture);
        // Level 3 lights marks 0 and 1 as old and mark 2 as the new one; level 0 lights none.
        for (var page = 0; page < level; page++)
            Pages.Light(page, isOld: page < level - 1);
    }
}

public sealed class BattlePassSkillRewardView : ComponentViewBase<BattlePassSkillRewardViewModel>
{
    private const float StepSeconds = 0.2f;
    private static readonly Vector2 InLight = new(300, 330);
    private static readonly Vector2 Waiting = new(260, 290);

    private Tween _step;
    private bool? _isInLight;

    public required Button Button { get; init; }
    public required Picture Icon { get; init; }
    public required LocalizedLabel Title { get; init; }
    public required Label Amount { get; init; }
    public required IReadOnlyList<SceneObject> Light { get; init; }

    protected override void OnBind(BattlePassSkillRewardViewModel model)
    {
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(model.TitleKey, term => Title.SetTermOrRawText(term));
        Follow(
            model.Amount,
            amount =>
            {
                Amount.SceneObject.IsActive = amount > 0;
                Amount.Text = Texts.Number(amount);
            }
        );
        Follow(model.IsInLight, Step);
        OnClick(Button, model.Choose);
    }

    /// <summary>
    /// Null makes the first Step after the next binding set the size at once. With the old value
    /// kept, the slot would animate from the former model's state, or skip an equal one.
    /// </summary>
    protected override void OnUnbind() => _isInLight = null;

    /// When the focus moves over the slots by keys, each one's details are shown on the way.
    protected override void OnFrame()
    {
        var isRead = Ui.Focus == Button.SceneObject;
        // Goes on only when the focus comes or goes. Without this check Choose would run on every
        // frame while the slot has the focus. IsRead is cleared when the focus leaves, so coming
        // back runs Choose again.
        if (ViewModel is not { } model || model.IsRead == isRead)
            return;
        model.IsRead = isRead;
        if (isRead)
            model.Choose.Execute();
    }

    /// The slot moves forward when it is highlighted, and back afterwards.
    private void Step(bool isInLight)
    {
        // An equal value must not restart the animation. Null equals neither true nor false, so
        // the first call after binding gets through.
        if (_isInLight == isInLight)
            return;
        var box = Get<UiBox>();
        var size = isInLight ? InLight : Waiting;
        foreach (var part in Light)
            part.IsActive = isInLight;
        // The old tween stops before a new size is set, or both would write box.Size. The next one
        // starts from the size reached so far, so a quick change of the highlight does not make
        // the slot jump.
        _step.Stop();
        if (_isInLight is null)
            box.Size = size;
        else
            _step = Tween.Value(() => box.Size, size, StepSeconds, now => box.Size = now).With(Ease.BackOut).InRealTime().TiedTo(this);
        _isInLight = isInLight;
    }
}
