/*
 * Shows the flight energy of the current character as texts, and fills or empties it through the
 * controller. The texts are computed on each read. The controller's event announces percent and
 * value, while a refresh tied to the panel announces the remaining time. Dispose ends both.
 */
using System.Globalization;

namespace Korrin.Cheats;

public sealed class CharacterFlyEnergyCheatOptions : LiveCheatOptions, IDisposable
{
    private readonly ICharacterFlyEnergyController _controller;
    private readonly ICharacterFlyEnergyConfiguration _configuration;
    private readonly OptionRefresh _refresh;

    public CharacterFlyEnergyCheatOptions(
        ICharacterFlyEnergyController controller,
        ICharacterFlyEnergyConfiguration configuration,
        DebugPanel panel
    )
    {
        _controller = controller;
        _configuration = configuration;
        controller.OnEnergyChanged += OnEnergyChanged;
        // The time left has its own repeated announcement and does not wait for an energy event.
        _refresh = new(panel, 1, () => Announce(nameof(RemainingTime)));
    }

    public override bool IsEnabled => false;

    /// <summary>
    /// Energy of 30 out of 120 reads "25%", and a negative amount reads "0%".
    /// </summary>
    [CheatOption(CheatCategory.CharacterFlyEnergy, "Fly Energy Percent", 1)]
    public string FlyEnergyPercent =>
        $"{MathF.Round(MathF.Max(0, _controller.CurrentCharacterFlyEnergy / _configuration.MaxEnergy) * 100)}%";

    /// <summary>
    /// Only the current amount is rounded: 41.6 of 100 reads "42/100".
    /// </summary>
    [CheatOption(CheatCategory.CharacterFlyEnergy, "Fly Energy Value", 2)]
    public string FlyEnergyValue => $"{MathF.Max(0, MathF.Round(_controller.CurrentCharacterFlyEnergy))}/{_configuration.MaxEnergy}";

    /// What one frame of flight costs.
    [CheatOption(CheatCategory.CharacterFlyEnergy, "Tick Step", 3)]
    public string TickStep => MathF.Round(_configuration.TickStepEnergy * Clock.Delta, 2).ToString(CultureInfo.InvariantCulture);

    [CheatOption(CheatCategory.CharacterFlyEnergy, "Remaining Time", 4)]
    public string RemainingTime
    {
        get
        {
            var time = _controller.CurrentCharacterRemainingTime;
            // Only exactly zero gives the dash. The cast cuts off fractions, so 59.9 seconds read
            // "59" and 0.4 reads "0".
            return time == TimeSpan.Zero ? "-" : $"{(int)time.TotalSeconds}";
        }
    }

    [CheatOption(CheatCategory.CharacterFlyEnergy, "Refill Energy")]
    public void ResetEnergy() => _controller.ResetEnergyByCheat();

    [CheatOption(CheatCategory.CharacterFlyEnergy, "Empty Energy")]
    public void EmptyEnergy() => _controller.EmptyEnergyByCheat();

    public void Dispose()
    {
        _controller.OnEnergyChanged -= OnEnergyChanged;
        _refresh.Dispose();
    }

    /// <summary>
    /// Both texts derive from the same energy, so they are announced together and cannot disagree
    /// on the panel.
    /// </summary>
    private void OnEnergyChanged() => Announce(nameof(FlyEnergyPercent), nameof(FlyEnergyValue));
}
