using R3;

namespace Korrin.UI.Pets;

public enum PetDuelScreenState
{
    None = 0,
    InProgress = 1,
    Victory = 2,
    Defeat = 3,
}

/// One skill of the player's pet. The view calls the functions every frame; the cooldown is from 0 to 1.
public readonly record struct PetDuelSkillButtonData(
    Action? OnClick,
    Func<bool>? IsInteractable,
    Func<float>? Cooldown,
    string SkillKey = ""
);

public sealed class PetDuelScreenViewModel : ScreenViewModelBase
{
    public IActionCommand ContinueAction { get; } = new ActionCommand();
    public IActionCommand ExitAction { get; } = new ActionCommand();
    public ReactiveProperty<PetDuelScreenState> ScreenState { get; } = new();
    public ReactiveProperty<IReadOnlyList<PetDuelSkillButtonData>?> Skills { get; } = new();
    public ReactiveProperty<float> PlayerNormalizedHealth { get; } = new(1);
    public ReactiveProperty<float> EnemyNormalizedHealth { get; } = new(1);
    public ReactiveProperty<(int Current, int Max)> PlayerHealth { get; } = new((1, 1));
    public ReactiveProperty<(int Current, int Max)> EnemyHealth { get; } = new((1, 1));
}

public sealed class PetDuelScreenView : ScreenViewBase<PetDuelScreenViewModel>
{
    private readonly List<(PetDuelSkillButton View, PetDuelSkillButtonData Data)> _skillButtons = [];

    public required Transform ButtonsContainer { get; init; }

    /// The template of the buttons. It is inactive; each skill gets a copy.
    public required PetDuelSkillButton SkillButtonPrefab { get; init; }
    public required SceneObject InProgressRoot { get; init; }
    public required SceneObject VictoryRoot { get; init; }
    public required SceneObject DefeatRoot { get; init; }
    public required Button ContinueButton { get; init; }
    public required Button ExitButton { get; init; }
    public required ValueBar PlayerHealthFill { get; init; }
    public required ValueBar EnemyHealthFill { get; init; }
    public required UpdatableText PlayerHealthText { get; init; }
    public required UpdatableText EnemyHealthText { get; init; }

    protected override void OnBind(PetDuelScreenViewModel model)
    {
        OnClick(ContinueButton, model.ContinueAction);
        OnClick(ExitButton, model.ExitAction);
        Follow(model.ScreenState, Show);
        Follow(model.Skills, RebuildSkillButtons);
        Follow(model.PlayerNormalizedHealth, health => PlayerHealthFill.Value = health);
        Follow(model.EnemyNormalizedHealth, health => EnemyHealthFill.Value = health);
        Follow(model.PlayerHealth, health => PlayerHealthText.Update(health.Current, health.Max));
        Follow(model.EnemyHealth, health => EnemyHealthText.Update(health.Current, health.Max));
    }

    protected override void OnFrame()
    {
        foreach (var (view, data) in _skillButtons)
        {
            if (data.IsInteractable is { } isInteractable)
                view.Button.IsInteractive = isInteractable();
            if (data.Cooldown is { } cooldown)
                view.SetCooldown(cooldown());
        }
    }

    private void Show(PetDuelScreenState state)
    {
        InProgressRoot.IsActive = ExitButton.SceneObject.IsActive = state == PetDuelScreenState.InProgress;
        VictoryRoot.IsActive = state == PetDuelScreenState.Victory;
        DefeatRoot.IsActive = state == PetDuelScreenState.Defeat;
        ContinueButton.SceneObject.IsActive = state is PetDuelScreenState.Victory or PetDuelScreenState.Defeat;
    }

    private void RebuildSkillButtons(IReadOnlyList<PetDuelSkillButtonData>? skills)
    {
        foreach (var (view, _) in _skillButtons)
            view.SceneObject.Destroy();
        _skillButtons.Clear();
        foreach (var data in skills ?? [])
        {
            var view = SkillButtonPrefab.SceneObject.Copy(ButtonsContainer).Get<PetDuelSkillButton>();
            view.SceneObject.IsActive = true;
            view.Show(data.SkillKey, _skillButtons.Count);
            view.Button.Clicked += () => data.OnClick?.Invoke();
            _skillButtons.Add((view, data));
        }
    }
}
