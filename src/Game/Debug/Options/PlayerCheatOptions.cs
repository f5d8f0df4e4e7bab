/*
 * Controls and shows the hero's vulnerability, health and death, and the speed of units. The hero
 * is looked up at each use, and without one the readings fall back to defaults and the commands do
 * nothing. Initialize starts listening for spawns, and each spawn moves the health subscription to
 * the new hero. Dispose ends both and stops the protection routine.
 */
using R3;

namespace Korrin.Cheats;

/// Life, death and health of the hero in play.
public sealed class PlayerCheatOptions(IPlayerProvider playerProvider, IDevelopmentSettings developmentSettings)
    : LiveCheatOptions,
        IInitialize,
        IDisposable
{
    private readonly CoroutineContainer _routine = new();
    private IDisposable? _healthListener;

    private IUnit? Player => playerProvider.Unit;

    [CheatOption(CheatCategory.Player, "Can take damage", 1)]
    public bool CanTakeDamage
    {
        // Without a hero the comparison is null != true, so this reads as true.
        get => Player?.HasAttribute(UnitAttributesUtility.Invulnerable) != true;
        set
        {
            // Stopped first in both cases, so an earlier routine cannot protect the hero again
            // after the attribute is removed.
            _routine.Stop();
            if (value)
                Player?.State.Attributes.TryRemove(UnitAttributesUtility.Invulnerable);
            else
                _routine.Start(Protect());
        }
    }

    [CheatOption(CheatCategory.Player, "Player Health", 2)]
    public int CurrentPlayerHealth => Player?.State.Health.CurrentValue ?? 0;

    /// <summary>
    /// P0 turns a fraction into a whole percentage: 0.25 is shown as 25 percent.
    /// </summary>
    [CheatOption(CheatCategory.Player, "Normalized Health", 2)]
    public string CurrentPlayerHealthNormalized => $"{Player?.State.HealthNormalized ?? 0:P0}";

    [CheatOption(CheatCategory.Player, "SetNormalizedHealth", 3, Min = 0, Max = 100, Step = 10)]
    public int NormalizedHealth
    {
        get;
        // Values are held within the range: 250 becomes 100 and -5 becomes 0. Nothing reaches the
        // hero until SetHealth runs.
        set => field = Math.Clamp(value, 0, 100);
    } = 20;

    /// How much faster than usual all units move: 1 is twice the speed.
    [CheatOption(CheatCategory.Player, "Extra Speed", 5, Min = 0, Max = 1, Step = 0.1)]
    public float ExtraSpeed
    {
        get => developmentSettings.UnitsSpeed;
        set => developmentSettings.UnitsSpeed = value;
    }

    [CheatOption(CheatCategory.Player, "KillPlayer")]
    public void KillPlayer()
    {
        // Marks the hero as dying before the death handler runs, so the handler finds the
        // attribute in place.
        Player?.State.Attributes.TryApply(UnitAttributesUtility.Dying);
        Player?.DeathHandler.Death();
    }

    /// <summary>
    /// 20 becomes 0.2. The float divisor matters: whole-number division would give 0 for each value
    /// below 100.
    /// </summary>
    [CheatOption(CheatCategory.Player, "Set Normalized Health", 4)]
    public void SetHealth() => Player?.Health.Normalize = NormalizedHealth / 100f;

    public void Initialize() => playerProvider.OnSpawnPlayer += Watch;

    public void Dispose()
    {
        playerProvider.OnSpawnPlayer -= Watch;
        _healthListener?.Dispose();
        _routine.Stop();
    }

    private void Watch(IUnit player)
    {
        // Drops the former hero's subscription, or its health changes would go on being announced.
        // At the first spawn there is none.
        _healthListener?.Dispose();
        _healthListener = player.State.Health.Subscribe(_ => Announce(nameof(CurrentPlayerHealth), nameof(CurrentPlayerHealthNormalized)));
    }

    /// <summary>
    /// Applies the attribute once, to the hero present when it runs; a hero who spawns later is not
    /// covered by it.
    /// </summary>
    private Routine Protect()
    {
        Player?.State.Attributes.TryApply(UnitAttributesUtility.Invulnerable);
        yield break;
    }
}
