/*
 * Passes the model's health, shield, scale, visibility and look to the player's bar through the
 * subscriptions made in OnBind. It does no placing or distance check of its own, and it shares the
 * shield logic of ShieldCells with the bars over heads. Rest is called by the popup when it
 * releases the view.
 */
using System.Globalization;

namespace Korrin.UI.HealthBars;

/// Shows the player's health and shield. The other `PlayerHealthBarView`, in `Korrin.UI`, shows face, name and skill energy beside it.
public sealed class PlayerHealthBarView : ComponentViewBase<PlayerHealthBarViewModel>, IHealthBarView
{
    public required Canvas Canvas { get; init; }
    public required HealthBar HealthView { get; init; }
    public List<HealthBar> ShieldViews { get; init; } = [];
    public Label? HealthPercentageText { get; init; }

    public void Rest() => HealthView.Reset();

    protected override void OnBind(PlayerHealthBarViewModel model)
    {
        Follow(model.Scale, scale => Transform.LocalScale = scale);
        Follow(model.Health, ShowHealth);
        Follow(model.ShieldViews, shield => ShieldCells.Show(ShieldViews, shield));
        Follow(model.IsInvisible, isInvisible => Find<UiGroup>()?.Alpha = isInvisible ? 0 : 1);
        Follow(
            model.Configuration,
            look =>
            {
                HealthView.SetConfiguration(look);
                HealthView.ApplyBaseAlpha();
            }
        );
        Follow(model.ShieldConfiguration, look => ShieldCells.Configure(ShieldViews, look));
    }

    private void ShowHealth(float health)
    {
        HealthView.SetHealthImpact(health);
        // The percentage is never 0 while the unit lives.
        var percent = Math.Max((int)MathF.Round(health * 100), health > 0 ? 1 : 0);
        // Four characters hold 100%. The buffer is on the stack, so no string is built for each
        // change.
        Span<char> text = stackalloc char[4];
        text.TryWrite(CultureInfo.InvariantCulture, $"{percent}%", out var length);
        HealthPercentageText?.SetText(text[..length]);
    }
}
