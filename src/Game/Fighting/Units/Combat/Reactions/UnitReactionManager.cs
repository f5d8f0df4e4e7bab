namespace Korrin.Units.CoreUnit.Combat;

/// Runs sequences of reactions. The next one starts when the previous one has ended; if one is interrupted, the rest is dropped.
public sealed class UnitReactionManager : IUnitReactionManager, IDisposable
{
    private readonly Dictionary<Type, IUnitReaction> _builtReactions = [];
    private readonly List<IUnitReaction> _allReactions = [];
    private readonly Queue<UnitReactionData> _reactionsQueue = [];
    private readonly IUnitReactionsFactory _reactionsFactory;
    private readonly IUnit _unit;
    private IUnitReaction? _current;

    /// The last reaction that took control of the unit. A fire beside it does not give the unit back.
    private IUnitReaction? _controlling;

    public UnitReactionManager(IUnitReactionsFactory reactionsFactory, IUnit unit)
    {
        _reactionsFactory = reactionsFactory;
        _unit = unit;
        ReactionSwitchState += ReactionStateSet; // subscribed first, so that all other listeners find the next reaction running
        foreach (var type in UnitReactionsUtility.ReactionTypes)
            GetReaction(type);
    }

    public event Action<IUnitReaction, SkillStatus>? ReactionSwitchState;

    public bool HasActive => _controlling is { Status: SkillStatus.Running };
    public bool CanStartReactions { get; set; } = true;
    public IEnumerable<IUnitReaction> ActiveReactions => _allReactions.Where(reaction => reaction.Status == SkillStatus.Running);
    public IEnumerable<IUnitReaction> StoredSequence => _reactionsQueue.Select(record => GetReaction(record.ReactionType));

    public void TryStart(IReadOnlyList<UnitReactionData> sequence)
    {
        if (!CanStartReactions)
            return;
        _reactionsQueue.Clear();
        for (var i = 0; i < sequence.Count; i++)
            _reactionsQueue.Enqueue(sequence[i]);
        TryStartNext();
    }

    public void InterruptAll()
    {
        _unit.Movement?.StopMove();
        _reactionsQueue.Clear();
        foreach (var reaction in _allReactions)
            if (reaction.Status == SkillStatus.Running)
                reaction.Interrupt();
    }

    public IUnitReaction GetReaction<T>()
        where T : IUnitReaction => GetReaction(typeof(T));

    public IUnitReaction GetReaction(Type reactionType)
    {
        if (_builtReactions.TryGetValue(reactionType, out var known))
            return known;
        var reaction =
            _reactionsFactory.Build(reactionType, _unit)
            ?? throw new InvalidOperationException($"Can't build reaction {reactionType.Name}");
        reaction.SetState += state => ReactionSwitchState?.Invoke(reaction, state);
        _builtReactions.Add(reactionType, reaction);
        _allReactions.Add(reaction);
        return reaction;
    }

    public void Dispose() => ReactionSwitchState -= ReactionStateSet;

    private void TryStartNext()
    {
        if (!_reactionsQueue.TryDequeue(out var record))
            return;
        _current = GetReaction(record.ReactionType);
        if (!_current.LeavesFree)
            _controlling = _current;
        if (_current.HasDeathValidator)
            _unit.DeathHandler.StopDeathRequest();
        _current.Begin(record);
    }

    /// Called when a reaction has ended. Reactions beside the sequence, such as a fire, do not start the next one.
    private void ReactionStateSet(IUnitReaction reaction, SkillStatus state)
    {
        if (reaction != _current)
            return;
        if (state == SkillStatus.Success)
            TryStartNext();
        else if (state == SkillStatus.Failed)
            _reactionsQueue.Clear();
    }
}
