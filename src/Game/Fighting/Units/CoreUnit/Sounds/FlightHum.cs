/*
 * Each tick picks at most one sound for the player's unit, by its preset id, and moves the volumes
 * of the sounds used so far towards 1 or 0. A sound is created when first wanted and then stays in
 * the dictionary, so a change of hero crossfades the two.
 */
namespace Korrin.World;

/// Plays the sound of the device that a hero flies with.
public sealed class FlightHum(IPlayerProvider playerProvider, SoundShelf shelf) : ITick
{
    private const float FadeSeconds = 0.35f;

    private static readonly Dictionary<string, string> Machines = new()
    {
        ["RidiVir"] = "ThrusterHover",
        ["HackerGirl"] = "BoardGlide",
        ["WizardMain"] = "BroomFly",
        ["WizardCompanion"] = "BroomFly",
    };

    private readonly Dictionary<string, (LastingEffect Sound, float Volume)> _hums = [];

    public void Tick()
    {
        var wanted =
            playerProvider is { IsUnitExist: true, Unit: { IsActive: true, State.IsOnGround: false } player } && IsCarried(player)
                ? Machines.GetValueOrDefault(player.Stats.Preset.Id.ToString()!)
                : null;
        // A new sound enters at volume 0, and the loop below already raises it in the same tick.
        if (wanted is not null && !_hums.ContainsKey(wanted))
            _hums[wanted] = (new(wanted, shelf), 0);
        foreach (var (name, (sound, volume)) in _hums)
        {
            // A full fade takes FadeSeconds: a delta of 0.07 s gives steps of 0.2, so five ticks
            // from 0 to 1. At the target the value no longer changes, and the sound is skipped.
            var next = float.MoveTowards(volume, name == wanted ? 1 : 0, Clock.RealDelta / FadeSeconds);
            if (next == volume)
                continue;
            sound.SetVolume(next);
            // This replaces the value of an existing key, which the running enumeration allows;
            // adding a key here would make it throw.
            _hums[name] = (sound, next);
        }
    }

    private static bool IsCarried(IUnit player) =>
        player.Movement.MovementStateMachine?.CurrentState
            is FloatInAirMovementState
                or FlightMovementState
                or UnsupportedFlightMovementState
        || player.HasAttribute(UnitAttributesUtility.GlidingInAir);
}
