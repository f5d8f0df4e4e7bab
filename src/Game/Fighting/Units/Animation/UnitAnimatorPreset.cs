using Newtonsoft.Json;

namespace Korrin.Units.Animation;

/// What the game trusts about the animations of a skin. Lengths come from the table of its graph, seen or unseen.
public sealed class UnitAnimatorPreset : Asset
{
    /// The preset for whoever plays a trigger without a unit.
    public static UnitAnimatorPreset Instance => Assets.Load<UnitAnimatorPreset>("Skins/Preset");

    public AnimatorGraph? Graph { get; init; }

    /// When a unit may stretch or look around.
    public IUnitCondition? CanStartIdleAnimation { get; init; }

    /// The flinches and deaths to draw from where a hit names none.
    public IReadOnlyList<int> DefaultHits { get; init; } = [0, 1];
    public IReadOnlyList<int> DefaultDeaths { get; init; } = [0, 1];

    /// The deaths of those who lie already, by the way they were thrown down.
    public IReadOnlyList<int> LyingDeaths { get; init; } = [];

    /// Events that only the player's units tell.
    public IReadOnlyList<AnimatorEventId> OnlyPlayerEvents { get; init; } = [];

    [JsonIgnore]
    public AnimationsDurationList TriggerDurations => field ??= new(Graph);

    /// The same for another graph.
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

    /// The same variant, or another one where the trigger has none of this number. The last of several is never drawn.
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
