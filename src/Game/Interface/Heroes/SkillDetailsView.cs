namespace Korrin.UI;

/// What a skill does, and what it costs.
public sealed class SkillDetailsView : ComponentViewBase<SkillDetailsViewModel>
{
    /// Real seconds.
    private const float FlashSeconds = 0.45f;
    private const float StampSeconds = 0.3f;
    private const float StampSize = 1.5f;
    private const float FlashLight = 0.6f;

    public required LocalizedLabel SkillName { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required Button UnlockButton { get; init; }
    public required Label Price { get; init; }
    public required Picture PriceIcon { get; init; }
    public required SceneObject PriceRoot { get; init; }
    public required SceneObject Learnt { get; init; }
    public required SceneObject Locked { get; init; }
    public required Transform CombosParent { get; init; }

    /// A light over the whole panel.
    public required UiGroup Flash { get; init; }

    /// Flashes, because what is read here has just come true.
    public void Burst()
    {
        Flash.Alpha = FlashLight;
        Learnt.Transform.LocalScale = new(StampSize);
        Tween.Fade(Flash, 0, FlashSeconds).InRealTime().TiedTo(this);
        Tween.Scale(Learnt.Transform, Vector3.One, StampSeconds).With(Ease.BackOut).InRealTime().TiedTo(this);
    }

    protected override void OnBind(SkillDetailsViewModel model)
    {
        Follow(model.SkillName, name => SkillName.SetTermOrRawText(name));
        Follow(model.SkillDescription, text => Description.SetTermOrRawText(text));
        Follow(model.Price, price => Price.Text = Texts.Number(price));
        Follow(model.PriceIcon, icon => PriceIcon.Sprite = icon);
        Follow(model.CanPay, canPay => Price.Color = canPay ? Theme.Cash : Theme.Danger);
        Follow(
            model.SkillState,
            state =>
            {
                PriceRoot.IsActive = UnlockButton.SceneObject.IsActive = state == SkillUpgradeState.CanUpgrade;
                Learnt.IsActive = state == SkillUpgradeState.MaxLevel;
                Locked.IsActive = state == SkillUpgradeState.Locked;
            }
        );
        Follow(model.LockedReason, reason => Locked.Find<LocalizedLabel>()!.Term = reason);
        ShowEach(model.ComboViewModels, CombosParent);
        OnClick(UnlockButton, () => model.TryObtainForPrice.Execute(model.SkillId.Value));
    }
}
