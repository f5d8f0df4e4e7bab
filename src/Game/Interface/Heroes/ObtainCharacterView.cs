using System.Globalization;

namespace Korrin.UI;

/// Shows how a hero can be won whom the player does not have yet.
public sealed class ObtainCharacterView : ComponentViewBase<PreviewCharacterViewModel>
{
    /// Real seconds before trust grows, so that the player looks there first.
    private const float LookSeconds = 1;
    private const float GrowSeconds = 1;
    private const float PunchSeconds = 0.14f;
    private const float PunchSize = 1.45f;
    private const int Ticks = 12;

    private Tween _growing;

    public required LocalizedLabel StateAvailableLabel { get; init; }
    public required SceneObject ForPercentObjects { get; init; }
    public required Picture PercentBar { get; init; }
    public required Label PercentText { get; init; }
    public required SceneObject AdsNotCollected { get; init; }
    public required SceneObject AdsCollected { get; init; }
    public required Label AdsTimer { get; init; }
    public required Label UnlockBoost { get; init; }
    public required Button BoostButton { get; init; }
    public required Button BattlePassButton { get; init; }
    public required Button ShowMeButton { get; init; }

    /// The sign of the place where the hero can be found.
    public required Picture Sign { get; init; }

    protected override void OnBind(PreviewCharacterViewModel model)
    {
        Follow(
            model.BattlePassButtonText,
            level => StateAvailableLabel.SetParameter("Param1", level.ToString(CultureInfo.InvariantCulture))
        );
        Follow(
            model.ButtonType,
            type =>
            {
                StateAvailableLabel.SetTermOrRawText($"heroes_screen/{type}");
                ForPercentObjects.IsActive = type == CharacterSelectButtonType.AvailableForDiscoveryForPercents;
                BattlePassButton.SceneObject.IsActive = type == CharacterSelectButtonType.AvailableForDiscoveryInBattlePass;
                ShowMeButton.SceneObject.IsActive = type == CharacterSelectButtonType.AvailableForDiscoveryInWorld;
                Sign.SceneObject.IsActive = type != CharacterSelectButtonType.AvailableForDiscoveryForPercents;
                Sign.Icon = type switch
                {
                    CharacterSelectButtonType.AvailableForDiscoveryInWorld => "chest",
                    CharacterSelectButtonType.AvailableForDiscoveryInBattlePass => "star",
                    CharacterSelectButtonType.AvailableForSpecialEvent => "timer",
                    _ => "letter",
                };
                ShowCake(model);
            }
        );
        Follow(model.CharacterId, _ => ShowParts(model.Parts.Value, model));
        Follow(model.Parts, parts => ShowParts(parts, model));
        Follow(model.PartsRequired, _ => ShowParts(model.Parts.Value, model));
        Obey(model.PlayPercentChangeAnimation, before => Grow(before, model));
        Follow(model.BoostParts, parts => UnlockBoost.Text = $"+{Percent(parts, model)}");
        Follow(model.HeroOpenSpeedUpButtonType, _ => ShowCake(model));
        Follow(model.AdTimer, time => AdsTimer.Text = time);
        OnClick(BoostButton, model.Boost);
        OnClick(BattlePassButton, model.MoveToBattlePass);
        OnClick(ShowMeButton, model.ShowInWorld);
    }

    /// Shows the button that raises trust with a cake, or the time until the next cake. Only heroes who are won by trust take cakes.
    private void ShowCake(PreviewCharacterViewModel model)
    {
        var takesCakes = model.ButtonType.Value == CharacterSelectButtonType.AvailableForDiscoveryForPercents;
        AdsNotCollected.IsActive = takesCakes && model.HeroOpenSpeedUpButtonType.Value == HeroOpenSpeedUpButtonType.Ad;
        AdsCollected.IsActive = takesCakes && model.HeroOpenSpeedUpButtonType.Value == HeroOpenSpeedUpButtonType.Timer;
    }

    /// Lets the bar of trust grow while the hero is revealed.
    private void Grow(int before, PreviewCharacterViewModel model)
    {
        if (!ForPercentObjects.IsActive)
            return; // no bar of trust is shown for this hero
        ShowParts(before, model);
        var text = PercentText.Transform;
        _growing = Tween
            .InTurn(
                Tween.Pause(LookSeconds),
                Tween.Together(
                    Tween.Over(GrowSeconds, share => Fill(float.Lerp(before, model.Parts.Value, share), model)).With(Ease.Linear),
                    Tween
                        .InTurn(Tween.Call(static () => GlobalAudioPlayer.PlaySFX("CountTick")), Tween.Pause(GrowSeconds / Ticks))
                        .Repeat(Ticks)
                ),
                Tween.Call(static () => GlobalAudioPlayer.PlaySFX("Heal")),
                Tween.Scale(text, new(PunchSize), PunchSeconds),
                Tween.Scale(text, Vector3.One, PunchSeconds)
            )
            .InRealTime()
            .TiedTo(this);
    }

    private void ShowParts(int parts, PreviewCharacterViewModel model)
    {
        _growing.Stop();
        PercentText.Transform.LocalScale = Vector3.One;
        Fill(parts, model);
    }

    private void Fill(float parts, PreviewCharacterViewModel model)
    {
        PercentBar.Fill = MathF.Min(1, parts / model.PartsRequired.Value);
        PercentText.Text = Percent((int)parts, model);
    }

    private static string Percent(int parts, PreviewCharacterViewModel model) =>
        string.Create(CultureInfo.InvariantCulture, $"{parts * 100 / model.PartsRequired.Value}%");
}
