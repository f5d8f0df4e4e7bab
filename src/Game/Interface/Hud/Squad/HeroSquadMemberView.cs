/*
 * Binds one squad card to its model, so that portrait, name, health, ultimate and selection marks
 * follow the model's properties. A click changes nothing on the card itself: it executes the
 * model's TrySelect, and the card changes when the model's state does. The last ultimate state is
 * remembered, because it is applied again whenever the card is enabled.
 */
namespace Korrin.UI;

/// The card of a hero who is not in play: portrait, health, and the key that switches to the hero. PlayerHealthBarView shows the hero in
/// play.
public sealed class HeroSquadMemberView : ComponentViewBase<HeroSquadMemberViewModel>
{
    private static readonly Color Fallen = new(0.35f, 0.38f, 0.55f);
    /// <summary>
    /// Starts as NotObtained, so a card enabled before its first binding hides the ultimate panel.
    /// </summary>
    private HeroSquadMemberUltimate _ultimateState;

    public required Picture Icon { get; init; }
    public required LocalizedLabel NameLabel { get; init; }
    public UltimatePanel? UltimateView { get; init; }
    public Sprite? UltimateSign { get; init; }
    public required HealthBar Health { get; init; }
    public required Button SelectButton { get; init; }
    public List<SceneObject> SelectedIndicators { get; init; } = [];
    public List<SceneObject> NotSelectedIndicators { get; init; } = [];

    /// Shown over a defeated hero.
    public SceneObject? DefeatedMark { get; init; }
    public KeyPrompt? Prompt { get; init; }

    /// Lessons during play point at the next hero's card.
    public SkillTutorialTargetObjectView? TutorialTarget { get; init; }

    /// <summary>
    /// The sign belongs to the view and not to the model, so binding another hero leaves it as it
    /// is.
    /// </summary>
    protected override void OnPrepared() => UltimateView?.SetSprite(UltimateSign);

    protected override void OnBind(HeroSquadMemberViewModel model)
    {
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(model.Name, name => NameLabel.SetTermOrRawText(name));
        // Switches the whole object, not just its picture.
        Follow(model.IsVisible, isVisible => SceneObject.IsActive = isVisible);
        Follow(model.HealthBarConfiguration, Health.SetConfiguration);
        Follow(model.State, SetState);
        Follow(model.Health, ShowHealth);
        Follow(model.AttackPower, power => UltimateView?.SetFillProgress(power));
        Follow(model.Ultimate, SetUltimate);
        OnClick(
            SelectButton,
            () =>
            {
                model.TrySelect.Execute(model, HeroSquadMemberSelectType.Tap);
                Ui.Focus = null; // after the choice the keys control the hero again
            }
        );
    }

    protected override void OnEnabled() => SetUltimate(_ultimateState);

    private void ShowHealth(float health)
    {
        Health.SetHealthImpact(health);
        DefeatedMark?.IsActive = health <= 0;
        // Mark and tint are both derived from each new value, so a hero whose health rises above
        // zero gets his normal look back.
        Icon.Color = health <= 0 ? Fallen : Color.White;
    }

    /// <summary>
    /// The two lists test for different states instead of negating one test. With Selected and
    /// Active exactly one list is on; a further state would switch both off.
    /// </summary>
    private void SetState(HeroSquadMemberState state)
    {
        foreach (var part in SelectedIndicators)
            part.IsActive = state == HeroSquadMemberState.Selected;
        foreach (var part in NotSelectedIndicators)
            part.IsActive = state == HeroSquadMemberState.Active;
    }

    private void SetUltimate(HeroSquadMemberUltimate state)
    {
        // Stored before the null check, so the field follows the model even on a card without a
        // panel.
        _ultimateState = state;
        if (UltimateView is null)
            return;
        UltimateView.IsVisible = state != HeroSquadMemberUltimate.NotObtained;
        // A hidden panel keeps its last IsActive. Active gives a visible but inactive panel,
        // ReadyToUse a visible and active one.
        if (state != HeroSquadMemberUltimate.NotObtained)
            UltimateView.IsActive = state == HeroSquadMemberUltimate.ReadyToUse;
    }
}
