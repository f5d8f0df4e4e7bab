/*
 * Keeps one table in memory, from hero to analytics number to count, and sends it to the analytics
 * when the gameplay loop starts. Initialize ties three counting handlers and one reporting handler
 * to their signals. The counting handlers only work out the hero and the number; Count does the
 * optional logging and raises the count. Before a report, GenerateAnalyticsDictionary adds the
 * missing zeros, and afterwards the table is emptied for the next round.
 */
namespace Korrin.Units.CoreUnit.Skills;

public interface ISkillAnalyticsService
{
    /// For each hero the number of uses by analytics number. Learnt skills that were not used are included with 0.
    IReadOnlyDictionary<string, SortedDictionary<int, int>> GenerateAnalyticsDictionary();
}

public interface ISkillAnalyticsServiceDebugLogger
{
    bool IsLogEnabled { get; }
    void SetLogEnabled(bool isEnabled);
}

/// Counts the actions of the player's heroes. Each time the city opens, for example after a mission, it reports the numbers and starts
/// again from 0.
public sealed class SkillAnalyticsService(
    ICharacterProvider characterProvider,
    IUnitsDatabase unitsDatabase,
    IPlayerProvider playerProvider,
    ISkillDecoderProvider skillDecoderProvider,
    ISkillAnalyticsProvider skillAnalyticsProvider,
    ISkillProvider skillProvider,
    ISignalObservable signals
) : ISkillAnalyticsService, ISkillAnalyticsServiceDebugLogger, IInitialize
{
    private const string LogHeader = "[Skill Analytics]";

    private readonly Dictionary<CharacterId, SortedDictionary<int, int>> _analyticsEntries = [];

    public bool IsLogEnabled { get; private set; }

    public void SetLogEnabled(bool isEnabled) => IsLogEnabled = isEnabled;

    public void Initialize()
    {
        playerProvider.Subscribe<SkillStartSignal>(OnActiveSkillStart);
        playerProvider.Subscribe<MovementStateStartedSignal>(OnMovementStateStart);
        playerProvider.Subscribe<CustomAnalyticsSkillSignal>(OnCustomSkillSignalHandled);
        signals.Subscribe<GameplayLoopStartedSignal>(OnSideActivityStarted);
    }

    public void OnSideActivityStarted()
    {
        // An empty table sends no report, so a round without a counted action stays silent.
        // Entries made by an earlier call of GenerateAnalyticsDictionary are enough to send one,
        // even if they hold only zeros.
        if (_analyticsEntries.Count > 0)
            Analytics.SkillsUsed(GenerateAnalyticsDictionary());
        _analyticsEntries.Clear();
    }

    public void OnActiveSkillStart(SkillStartSignal signal)
    {
        var unit = signal.Skill.Owner;
        if (!unit.IsPlayer())
            return;
        var preset = unit.Stats.Preset;
        var key = signal.Skill.Key;
        var hero = new CharacterId(preset.Id);
        // Excluded skills leave before Count, so they are neither counted nor logged as lacking a
        // number.
        if (skillAnalyticsProvider.IsExcluded(hero, key))
            return;

        // The model key is tried first, and the decoder is asked only if that key has no number of
        // its own. If both ways fail, id has no meaning, and Count ignores it because isKnown is
        // false.
        var isKnown =
            skillAnalyticsProvider.TryGetAnalyticsId(hero, key, out var id)
            || skillDecoderProvider.TryGetSkillIdByModelId(preset, key, out var skillId)
                && skillAnalyticsProvider.TryGetAnalyticsId(hero, skillId!, out id);
        Count(hero, isKnown, id, $"skillModelId: {key}");
    }

    public void OnMovementStateStart(MovementStateStartedSignal signal)
    {
        // Without a player unit there is no hero to count for, and the signal is dropped.
        if (Hero is { } hero)
            Count(
                hero,
                skillAnalyticsProvider.TryGetAnalyticsId(hero, signal.MovementState, out var id),
                id,
                $"MovementState : {signal.MovementState.GetType().FullName}"
            );
    }

    public void OnCustomSkillSignalHandled(CustomAnalyticsSkillSignal signal)
    {
        var deed = signal.CustomAnalyticsSkillEventType;
        if (Hero is { } hero)
            Count(hero, skillAnalyticsProvider.TryGetCustomEventAnalyticsId(hero, deed, out var id), id, $"custom event type : {deed}");
    }

    public IReadOnlyDictionary<string, SortedDictionary<int, int>> GenerateAnalyticsDictionary()
    {
        // Called only for its side effect: each obtained hero gets an entry, so that heroes who
        // did nothing are reported too. This has to come before the loop below, because adding
        // heroes while the table is enumerated would throw.
        foreach (var character in characterProvider.GetObtained())
            EntryOf(character.Id);
        foreach (var (hero, counts) in _analyticsEntries)
        {
            var preset = unitsDatabase.Get(new(hero));
            var learnt = skillProvider.GetAllObtainedSkills(hero).Select(skill => (string)skill.Id!);
            var own = preset.Skills.PassiveSkills.Concat<SkillModel>(preset.Skills.ActiveSkills).Select(model => model.Key);
            // TryAdd leaves existing counts alone: a number used 3 times stays 3, while an unused
            // one gets 0. Skills that share a number end up in one entry.
            foreach (var skill in learnt.Concat(own))
                if (skillAnalyticsProvider.TryGetAnalyticsId(hero, skill, out var id))
                    counts.TryAdd(id, 0);
        }
        // The counts are copied, so clearing the table or counting on does not change a dictionary
        // that was already handed out.
        return _analyticsEntries.ToDictionary(entry => (string)entry.Key!, entry => new SortedDictionary<int, int>(entry.Value));
    }

    private CharacterId? Hero => playerProvider.Unit is { } player ? new(player.Stats.Preset.Id) : null;

    private SortedDictionary<int, int> EntryOf(CharacterId hero) =>
        _analyticsEntries.TryGetValue(hero, out var counts) ? counts : _analyticsEntries[hero] = [];

    private void Count(CharacterId hero, bool isKnown, int analyticsId, string what)
    {
        if (IsLogEnabled)
        {
            // Logged before the check below, so that actions without a number show up in the log
            // as well.
            var (found, id) = isKnown ? ("has event", $" | analyticsId : {analyticsId}") : ("hasn't event", "");
            DevLogs.Log($"{LogHeader} {found} characterId: {hero} | {what}{id}");
        }
        if (!isKnown)
            return;
        var counts = EntryOf(hero);
        // A number not yet in the entry reads as 0, so its first use stores 1.
        counts[analyticsId] = counts.GetValueOrDefault(analyticsId) + 1;
    }
}
