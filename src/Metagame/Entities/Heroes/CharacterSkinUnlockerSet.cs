using System.Runtime.CompilerServices;

namespace Korrin.Common.Metagame.Entities;

/// The unlockers of all outfits, with their progress in the saved game.
public sealed class CharacterSkinUnlockerSet(
    CharacterSkinUnlockerSetState state,
    IGoalFactory goalFactory,
    ICharacterSkinConfiguration characterSkinConfiguration
)
{
    private static readonly ConditionalWeakTable<CharacterSkinUnlockerSetState, IReadOnlyList<ICharacterSkinUnlocker>> Known = [];

    private readonly List<CharacterSkinId> _consumedMetrics = [];

    public IReadOnlyList<ICharacterSkinUnlocker> Unlockers =>
        Known.GetValue(state, _ => [.. characterSkinConfiguration.GetAllSkinUnlockers().Select(Create)]);
    public IReadOnlyList<IConsumeGameMetricUnlocker> ConsumeGameMetricUnlockers => [.. Unlockers.OfType<IConsumeGameMetricUnlocker>()];

    public ICharacterSkinUnlocker? FindUnlocker(CharacterSkinId characterSkinId)
    {
        characterSkinId.NotEmpty();
        return Unlockers.FirstOrDefault(unlocker => unlocker.CharacterSkinId == characterSkinId);
    }

    public bool ConsumeMetric(IGameMetric metric)
    {
        AssertUtils.NotNull(metric, nameof(metric));
        _consumedMetrics.Clear();
        foreach (var unlocker in Unlockers)
            if (unlocker is IConsumeGameMetricUnlocker counting && counting.ConsumeMetric(metric))
                _consumedMetrics.Add(unlocker.CharacterSkinId);
        return _consumedMetrics.Count > 0;
    }

    /// The outfits that the last metric brought nearer.
    public IReadOnlyList<CharacterSkinId> GetConsumedMetrics() => _consumedMetrics;

    /// Makes room for the progress of everything that is configured now, also for parts that goals have gained.
    public void Refresh()
    {
        Known.Remove(state);
        foreach (var config in characterSkinConfiguration.GetAllSkinUnlockers())
        {
            if (config is CharacterSkinGoalUnlockerConfig goal)
            {
                var saved = ProgressOf(goal);
                if (saved is null)
                    state.GoalUnlockers.Add(saved = new() { CharacterSkinId = goal.CharacterSkinId });
                while (saved.Goals.Count < PartsOf(goal.Goal).Count)
                    saved.Goals.Add(new());
            }
            if (config is CharacterSkinProgressionRewardUnlockerConfig && RewardOf(config) is null)
                state.ProgressionRewardUnlockers.Add(new() { CharacterSkinId = config.CharacterSkinId });
        }
    }

    private ICharacterSkinUnlocker Create(ICharacterSkinUnlockerConfig config) =>
        config switch
        {
            CharacterSkinGoalUnlockerConfig { Goal: CompositeGoalConfig } goal => new CharacterSkinCompositeGoalUnlocker(
                goal,
                new CompositeGoal(GoalsOf(goal))
            ),
            CharacterSkinGoalUnlockerConfig goal => new CharacterSkinGoalUnlocker(goal, GoalsOf(goal)[0]),
            CharacterSkinProgressionRewardUnlockerConfig reward => new CharacterSkinProgressionRewardUnlocker(
                reward,
                RewardOf(reward) ?? throw Unrefreshed(config)
            ),
            CharacterSkinShopUnlockerConfig shop => new CharacterSkinShopUnlocker(shop),
            CharacterSkinEventMissionUnlockerConfig mission => new CharacterSkinEventMissionUnlocker(mission),
            CharacterSkinDailyRewardUnlockerConfig gift => new CharacterSkinDailyRewardUnlocker(gift),
            _ => throw new NotImplementedException(
                $"The character skin unlocker configuration of type {config.GetType().Name} is not supported."
            ),
        };

    private List<IGoal> GoalsOf(CharacterSkinGoalUnlockerConfig config)
    {
        var parts = PartsOf(config.Goal);
        var saved = ProgressOf(config)?.Goals;
        if (saved is null || saved.Count < parts.Count)
            throw Unrefreshed(config);
        return [.. parts.Select((part, i) => goalFactory.Create(part, saved[i]))];
    }

    private static IReadOnlyList<IGoalConfig> PartsOf(IGoalConfig goal) => goal is CompositeGoalConfig composite ? composite.Goals : [goal];

    private CharacterSkinGoalUnlockerState? ProgressOf(ICharacterSkinUnlockerConfig config) =>
        state.GoalUnlockers.Find(saved => saved.CharacterSkinId == config.CharacterSkinId);

    private CharacterSkinProgressionRewardUnlockerState? RewardOf(ICharacterSkinUnlockerConfig config) =>
        state.ProgressionRewardUnlockers.Find(saved => saved.CharacterSkinId == config.CharacterSkinId);

    private static InvalidOperationException Unrefreshed(ICharacterSkinUnlockerConfig config) =>
        new($"The saved game has no progress for the outfit {config.CharacterSkinId}: refresh first.");
}
