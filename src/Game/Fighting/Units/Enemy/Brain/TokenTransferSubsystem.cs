namespace Korrin.Units;

/// Passes a token on to a bot with a better score.
public interface ITokenTransferSubsystem
{
    /// Passes a token on. Returns whether one was moved. A token that no bot accepted is returned in `refused` and must go back to the
    /// pool.
    bool TryTransfer(
        IUnit target,
        IReadOnlyList<IBot> bots,
        IReadOnlyList<IBot> readyToAttackBots,
        TokenManagerId managerId,
        out IAttackToken? refused
    );
}

public sealed class TokenTransferSubsystem(ITokenTransferConfiguration configuration) : ITokenTransferSubsystem
{
    public bool TryTransfer(
        IUnit target,
        IReadOnlyList<IBot> bots,
        IReadOnlyList<IBot> readyToAttackBots,
        TokenManagerId managerId,
        out IAttackToken? refused
    )
    {
        refused = null;
        if (readyToAttackBots.Count == 0 || FindHolder(target, bots, managerId) is not { } holder)
            return false;
        // The list is sorted: if the first one has no better score, none has.
        var receiver = readyToAttackBots[0];
        if (receiver.GetAttackScore(target) - holder.GetAttackScore(target) <= configuration.TokenTransferCost)
            return false;

        var token = holder.ForceTakeBackToken()!;
        if (receiver.TryReceiveToken(token))
            return true;
        if (!holder.TryReceiveToken(token))
            refused = token;
        return false;
    }

    private static IBot? FindHolder(IUnit target, IReadOnlyList<IBot> bots, TokenManagerId managerId)
    {
        var best = default(IBot);
        var bestScore = 0f;
        for (var i = 0; i < bots.Count; i++)
        {
            var score = bots[i].GetAttackScore(target);
            if (
                score > bestScore
                && bots[i].AvailableForTokenTransfer
                && bots[i].Token is { IsAvailable: true } token
                && token.ManagerId == managerId
            )
            {
                best = bots[i];
                bestScore = score;
            }
        }
        return best;
    }
}
