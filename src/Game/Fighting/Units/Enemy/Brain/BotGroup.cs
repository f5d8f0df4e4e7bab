/*
 * Hands tokens from the manager's shared pool to the bots of one group and counts those that are
 * out. On a tick the manager calls TakeBackTokens, then CacheAvailableBots, then TryTransferToken
 * and TryDistributeTokens, which both read the list sorted by the cache call. A token is in
 * _appliedTokens from the moment a bot accepts it until TakeBackToken returns it to the pool.
 */
namespace Korrin.Units;

/// The enemies of one group around one target, and their attack tokens.
public interface IBotGroup
{
    BotGroupId GroupId { get; }
    int SentToBotTokens { get; }
    int FreeTokens { get; }
    bool IsEmpty { get; }
    int UnitsAmount { get; }
    void SetConfig(IBotGroupConfig config);
    bool TryDistributeTokens(int tokensLimit);

    /// Takes back the tokens that its bots can no longer use.
    void TakeBackTokens(TokenManagerId managerId);

    /// Takes back all tokens that its bots have.
    void ForceTakeBackTokens();
    void TakeBackToken(IAttackToken? token);
    void RegisterBot(IBot bot);
    void RemoveBot(IBot bot);

    /// Lists the bots that could attack now, the best score first.
    void CacheAvailableBots(IUnit? target);
    bool TryTransferToken(IUnit target, TokenManagerId managerId);
}

public sealed class BotGroup(IBotGroupConfig config, IAttackTokenPool attackTokenPool, ITokenTransferSubsystem tokenTransfer) : IBotGroup
{
    private readonly List<IBot> _bots = [];
    private readonly List<IBot> _readyToAttackBots = [];
    private readonly List<IAttackToken> _appliedTokens = [];
    private IBotGroupConfig _config = config;

    public BotGroupId GroupId { get; } = config.GroupId;
    public int SentToBotTokens => _appliedTokens.Count;
    public int FreeTokens => _config.MaxAttackers - SentToBotTokens;
    public bool IsEmpty => _bots.Count == 0;
    public int UnitsAmount => _bots.Count;

    public void SetConfig(IBotGroupConfig config)
    {
        _config = config;
        // Sets the number of sent tokens to 0, so call it before any are out, as BotTokensManager
        // does in its constructor.
        _appliedTokens.Clear();
    }

    public void RegisterBot(IBot bot)
    {
        if (!_bots.Contains(bot))
            _bots.Add(bot);
    }

    /// <summary>
    /// A token that the bot still holds stays counted until it comes back through TakeBackToken.
    /// </summary>
    public void RemoveBot(IBot bot) => _bots.Remove(bot);

    public void TakeBackTokens(TokenManagerId managerId)
    {
        for (var i = 0; i < _bots.Count; i++)
            TakeBackToken(_bots[i].TryTakeBackToken(managerId));
    }

    public void ForceTakeBackTokens()
    {
        // The bot may hold another manager's token, so it goes back through the brain, which finds
        // the owner.
        for (var i = 0; i < _bots.Count; i++)
            _bots[i].ForceReturnToken();
    }

    public void TakeBackToken(IAttackToken? token)
    {
        if (token is null)
            return;
        // The cooldown depends on how the token ended; one that is still Ready goes back without a
        // new one.
        if (token.Status == AttackTokenStatus.Interrupted)
            token.StartCooldown(_config.TakeBackTokenCooldown);
        else if (token.Status == AttackTokenStatus.Used)
            token.StartCooldown(_config.TokenCooldown);
        attackTokenPool.Return(token);
        _appliedTokens.Remove(token);
    }

    public void CacheAvailableBots(IUnit? target)
    {
        _readyToAttackBots.Clear();
        if (target is null)
            return;
        for (var i = 0; i < _bots.Count; i++)
        {
            if (!_bots[i].IsAvailableForToken(target))
                continue;
            // A bot is inserted behind all bots with at least the same score.
            var score = _bots[i].GetAttackScore(target);
            // Scores 3, 5, 3 give 5, 3, 3: the 5 moves before the first 3, while the last 3 stops
            // behind it.
            var place = _readyToAttackBots.Count;
            while (place > 0 && _readyToAttackBots[place - 1].GetAttackScore(target) < score)
                place--;
            _readyToAttackBots.Insert(place, _bots[i]);
        }
    }

    public bool TryDistributeTokens(int tokensLimit)
    {
        var isSent = false;
        // With MaxAttackers 3 and 2 tokens sent, a limit of 5 allows min(5, 1) = 1 token.
        for (var left = Math.Min(tokensLimit, FreeTokens); left > 0 && TrySendToken(); left--)
            isSent = true;
        return isSent;
    }

    public bool TryTransferToken(IUnit target, TokenManagerId managerId)
    {
        var isMoved = tokenTransfer.TryTransfer(target, _bots, _readyToAttackBots, managerId, out var refused);
        // A moved token stays counted; only one that both bots refused returns to the pool.
        TakeBackToken(refused);
        return isMoved;
    }

    private bool TrySendToken()
    {
        // The index is tested first, so no token leaves the pool when no bot is left to take it.
        for (var i = 0; i < _readyToAttackBots.Count && attackTokenPool.TryRetrieve(out var token); i++)
        {
            if (_readyToAttackBots[i].TryReceiveToken(token))
            {
                _appliedTokens.Add(token);
                return true;
            }
            attackTokenPool.Return(token);
        }
        return false;
    }
}
