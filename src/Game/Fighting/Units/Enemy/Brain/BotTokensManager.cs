/*
 * Runs the attacks on one target with its own token pool and groups. Tick picks the order of the
 * groups by the number of attacks so far; for each group it takes back tokens, tries to move one
 * to a better bot and then to give out a new one, until an attack starts. RegisterBot and
 * RemoveBot refresh the list of groups that the order may use. A returned token finds its group by
 * the GroupId that the bot wrote on it.
 */
namespace Korrin.Units;

/// Gives out the attack tokens for one target.
public interface IBotTokensManager
{
    TokenManagerId Id { get; }

    /// How many attacks have begun so far.
    int TotalAttacks { get; }
    IUnit? Target { get; }
    void SetTarget(IUnit target);
    void ResetTarget();

    /// Takes a token back. Returns false for a token of another manager.
    bool TryReturnToken(IAttackToken token);
    void ForceTakeBackTokens();
    void RegisterBot(IBot bot);
    void RemoveBot(IBot bot);

    /// Starts at most one attack.
    void Tick();
}

public sealed class BotTokensManager : IBotTokensManager
{
    private readonly IBotsBrainConfig _config;
    private readonly IBotGroupFactory _groupsFactory;
    private readonly List<BotGroupId> _groupsWithBots = [];
    private readonly List<IBotGroup> _groups = [];
    private readonly AttackTokenPool _tokensPool;
    private readonly IBotGroupPriorityConfig _priorityConfig;

    public BotTokensManager(IBotsBrainConfig config, IBotGroupFactory groupsFactory, IUnit target)
    {
        _config = config;
        _groupsFactory = groupsFactory;
        Target = target;
        // Id is set by its initializer before this body runs, and the groups below need the pool.
        _tokensPool = new(config.TokensLimit, Id);
        foreach (var group in config.GroupConfigs)
            GetGroup(group.GroupId, group).SetConfig(group);
        // The clone keeps its own list of usable sequences, so managers that share a config do not
        // overwrite each other's.
        _priorityConfig = config.Priority.Clone();
    }

    public TokenManagerId Id { get; } = new(Guid.NewGuid().ToString());
    public int TotalAttacks { get; private set; }
    public IUnit? Target { get; private set; }

    private bool HasAliveTarget => Target is { IsExist: true } && Target.State.Health.CurrentValue > 0;

    public void SetTarget(IUnit target) => Target = target;

    public void ResetTarget() => Target = null;

    public void RegisterBot(IBot bot)
    {
        GetGroup(bot.GroupId).RegisterBot(bot);
        FindGroupsWithBots();
    }

    public void RemoveBot(IBot bot)
    {
        // FindGroup creates no group; the bot must still have the GroupId it registered with.
        FindGroup(bot.GroupId)?.RemoveBot(bot);
        FindGroupsWithBots();
    }

    public bool TryReturnToken(IAttackToken token)
    {
        if (token.ManagerId != Id)
            return false;
        GetGroup(token.GroupId).TakeBackToken(token);
        return true;
    }

    public void ForceTakeBackTokens()
    {
        foreach (var group in _groups)
            group.ForceTakeBackTokens();
    }

    public void Tick()
    {
        if (!_priorityConfig.TryGetPrioritySequence(TotalAttacks, out var sequence))
            return;
        // Counted before tokens are taken back: with a limit of 2 and 2 sent, a token that returns
        // in this tick allows an attack only in the next one.
        var mayAttack = CountSentTokens() < _config.TokensLimit;
        for (var i = 0; i < sequence.AllowedGroups.Count; i++)
        {
            if (!TrySendToken(GetGroup(sequence.AllowedGroups[i]), mayAttack))
                continue;
            // Moves on to the next sequence; a tick without an attack leaves the number as it is.
            TotalAttacks++;
            return;
        }
    }

    private bool TrySendToken(IBotGroup group, bool mayAttack)
    {
        // Comes before the target check, so that tokens return even when the target is dead or
        // gone.
        group.TakeBackTokens(Id);
        if (!HasAliveTarget)
            return false;
        group.CacheAvailableBots(Target);
        // Runs even at the limit, because moving a token does not raise the number sent.
        group.TryTransferToken(Target!, Id);
        return mayAttack && group.TryDistributeTokens(1);
    }

    private int CountSentTokens()
    {
        var sent = 0;
        for (var i = 0; i < _groups.Count; i++)
            sent += _groups[i].SentToBotTokens;
        return sent;
    }

    private void FindGroupsWithBots()
    {
        _groupsWithBots.Clear();
        foreach (var group in _groups)
            if (!group.IsEmpty)
                _groupsWithBots.Add(group.GroupId);
        _priorityConfig.SetGroupsWithBots(_groupsWithBots);
    }

    /// The group with this id. An unknown one is created without tokens.
    private IBotGroup GetGroup(BotGroupId id, IBotGroupConfig? config = null)
    {
        if (FindGroup(id) is { } known)
            return known;
        // MaxAttackers is 0 in the default config, so FreeTokens is 0 and nothing is distributed.
        _groups.Add(_groupsFactory.Create(config ?? new BotGroupConfig { GroupId = id }, _tokensPool));
        return _groups[^1];
    }

    private IBotGroup? FindGroup(BotGroupId id)
    {
        for (var i = 0; i < _groups.Count; i++)
            if (_groups[i].GroupId == id)
                return _groups[i];
        return null;
    }
}
