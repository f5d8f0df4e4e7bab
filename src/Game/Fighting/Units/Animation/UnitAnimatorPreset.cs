using Newtonsoft.Json;

namespace Korrin.Units.Animation;

/// Settings for the animations of a skin. The durations come from the table of its graph and are valid even while the skin is invisible.
public sealed class UnitAnimatorPreset : Asset
{
    /// The preset for triggers that are played without a unit.
    public static UnitAnimatorPreset Instance => Assets.Load<UnitAnimatorPreset>("Skins/Preset");

    public AnimatorGraph? Graph { get; init; }

    /// The condition for special idle animations.
    public IUnitCondition? CanStartIdleAnimation { get; init; }

    /// The hit and death animations to choose from when a hit defines none.
    public IReadOnlyList<int> DefaultHits { get; init; } = [0, 1];
    public IReadOnlyList<int> DefaultDeaths { get; init; } = [0, 1];

    /// The death animations of units that already lie, by the way they were knocked down.
    public IReadOnlyList<int> LyingDeaths { get; init; } = [];

    /// Events that are raised only for the player's units.
    public IReadOnlyList<AnimatorEventId> OnlyPlayerEvents { get; init; } = [];

    [JsonIgnore]
    public AnimationsDurationList TriggerDurations => field ??= new(Graph);

    /// The same settings for another graph.
    public UnitAnimatorPreset For(AnimatorGraph graph) =>
        new()
        {
            Graph = graph,
            CanStartIdleAnimation = CanStartIdleAnimation,
            DefaultHits = DefaultHits,
            DefaultDeaths = DefaultDeaths,
            LyingDeaths = LyingDeaths,
            OnlyPlayerEvents = OnlyPlayerEvents,
        };

    public float GetDuration(string trigger, int index) => TriggerDurations.GetDuration(trigger, index);

    public float GetDurationAfterHit(string trigger, int index) => TriggerDurations.GetDurationAfterHit(trigger, index);

    public string? GetAnimationName(string trigger, int index) => TriggerDurations.GetClip(trigger, index);

    public static int GetValidIndex(string key, int index) => GetValidIndex(Instance, key, index);

    /// Returns the same variant, or another one if the trigger lacks this number. With several variants the last one is never chosen.
    public static int GetValidIndex(UnitAnimatorPreset preset, string key, int index)
    {
        var entries = preset.TriggerDurations.EntriesOf(key);
        if (entries.Count == 0)
            return index;
        foreach (var entry in entries)
            if (entry.Variant == index)
                return index;
        Log.Warning($"[UnitAnimator] Can't find trigger {key} with index {index}");
        return entries[RandomServiceProvider.GetDefault().Range(0, Math.Max(1, entries.Count - 1))].Variant ?? 0;
    }
}
