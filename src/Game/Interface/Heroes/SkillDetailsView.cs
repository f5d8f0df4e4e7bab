namespace Korrin.UI;

/// What a skill does, and what it costs.
public sealed class SkillDetailsView : ComponentViewBase<SkillDetailsViewModel>
{
    private const string FreeTerm = "common_button/Free";

    /// Real seconds.
    private const float FlashSeconds = 0.45f;
    private const float StampSeconds = 0.3f;
    private const float StampSize = 1.5f;
    private const float FlashLight = 0.6f;

    public required LocalizedLabel SkillName { get; init; }
    public required LocalizedLabel Description { get; init; }
    public required Button UnlockButton { get; init; }

    /// Learns the skill for free, or shows when that will be possible.
    public required Button AdsButton { get; init; }
    public required ProcessingButtonView AdsProcessingButton { get; init; }
    public required Label Price { get; init; }
    public required Picture PriceIcon { get; init; }
    public required SceneObject PriceRoot { get; init; }
    public required SceneObject Learnt { get; init; }
    public required SceneObject Locked { get; init; }
    public required Transform CombosParent { get; init; }

    /// A light over the whole panel.
    public required UiGroup Flash { get; init; }

    /// Flashes when the skill has just been learnt.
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
        Follow(model.Price, price => Price.Text = price == 0 ? Texts.Get(FreeTerm) : Texts.Number(price));
        Follow(model.PriceIcon, icon => PriceIcon.Sprite = icon);
        Follow(model.CanPay, canPay => Price.Color = canPay ? Theme.Cash : Theme.Danger);
        Follow(model.SkillState, _ => ShowWays(model));
        Follow(model.ObtainForPriceEnabled, _ => ShowWays(model));
        Follow(model.ObtainForAdEnabled, _ => ShowWays(model));
        Follow(
            model.AdTimer,
            time =>
            {
                var face = AdsButton.Get<ButtonFace>();
                (face.Text, face.Icon) = time.Length == 0 ? (FreeTerm, "gift") : (time, "timer");
                AdsButton.IsInteractive = time.Length == 0;
            }
        );
        ShowEach(model.ComboViewModels, CombosParent);
        OnClick(UnlockButton, () => model.TryObtainForPrice.Execute(model.SkillId.Value));
        OnClick(AdsButton, model.AdsClick);
        Show(AdsProcessingButton, model.AdsButton);
    }

    private void ShowWays(SkillDetailsViewModel model)
    {
        var state = model.SkillState.Value;
        var canLearn = state == SkillUpgradeState.CanUpgrade;
        PriceRoot.IsActive = UnlockButton.SceneObject.IsActive = canLearn && model.ObtainForPriceEnabled.Value;
        AdsButton.SceneObject.IsActive = canLearn && model.ObtainForAdEnabled.Value;
        Learnt.IsActive = state == SkillUpgradeState.MaxLevel;
        Locked.IsActive = state == SkillUpgradeState.Locked;
        GiveKeys();
    }

    /// If the skill can be learned for free, the main key does that, even while the player still has to wait. So a key never changes from
    /// free to paid.
    private void GiveKeys()
    {
        var isFree = AdsButton.SceneObject.IsActive;
        Give(isFree ? AdsButton : UnlockButton, "Learn", [Key.F, Key.PadWest]);
        Give(isFree ? UnlockButton : AdsButton, "LearnOtherwise", [Key.G, Key.PadRightTrigger]);

        static void Give(Button button, string action, Key[] keys)
        {
            button.Get<ButtonFace>().Action = action;
            button.Get<KeyClick>().Keys = keys;
        }
    }
}
