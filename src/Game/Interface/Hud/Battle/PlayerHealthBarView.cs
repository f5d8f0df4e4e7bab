using R3;

namespace Korrin.UI;

/// The hero in play, in the corner of the battle screen: face, name and skill energy. The health bar that players see there is
/// HealthBars.PlayerHealthBarView. Shares are from 0 to 1.
public sealed class PlayerHealthBarViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Sprite?> Icon { get; } = new();

    /// A term.
    public ReactiveProperty<string?> Name { get; } = new();
    public ReactiveProperty<float> Health { get; } = new();
    public ReactiveProperty<float> Power { get; } = new();
    public IActionCommand Reset { get; } = new ActionCommand();
}

public sealed class PlayerHealthBarView : ComponentViewBase<PlayerHealthBarViewModel>
{
    public required Picture Icon { get; init; }
    public LocalizedLabel? Name { get; init; }

    /// The bar; null in layouts that show the health elsewhere.
    public HealthBar? Health { get; init; }
    public BlinkScreenEffect? BlinkEffect { get; init; }
    public List<Picture> PowerBlocks { get; init; } = [];

    public static float FillOf(int block, int blocks, float power) => (power * blocks - block).Clamped01;

    protected override void OnBind(PlayerHealthBarViewModel model)
    {
        Follow(model.Icon, icon => Icon.Sprite = icon);
        Follow(model.Name, name => Name?.SetTermOrRawText(name));
        Follow(
            model.Health,
            health =>
            {
                BlinkEffect?.Blink();
                Health?.SetHealthImpact(health);
            }
        );
        Follow(model.Power, SetPower);
        Obey(model.Reset, () => Health?.Reset());
    }

    private void SetPower(float power)
    {
        for (var i = 0; i < PowerBlocks.Count; i++)
            PowerBlocks[i].Fill = FillOf(i, PowerBlocks.Count, power);
    }
}
