/*
 * Keeps the attack tokens that no bot holds: the constructor makes them all, TryRetrieve removes
 * one so that it cannot be given out twice, and Return puts it back.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// The free tokens of a manager.
public interface IAttackTokenPool
{
    void Return(IAttackToken token);

    /// Takes the first token without a cooldown.
    bool TryRetrieve([NotNullWhen(true)] out IAttackToken? token);
}

public sealed class AttackTokenPool : IAttackTokenPool
{
    private readonly List<IAttackToken> _tokens;

    public AttackTokenPool(int tokensLimit, TokenManagerId managerId)
    {
        _tokens = new(tokensLimit);
        for (var i = 0; i < tokensLimit; i++)
            _tokens.Add(new AttackToken(managerId));
    }

    /// <summary>
    /// Appends without a check, so return a token once per retrieval. It goes behind the others and
    /// is tried last.
    /// </summary>
    public void Return(IAttackToken token) => _tokens.Add(token);

    public bool TryRetrieve([NotNullWhen(true)] out IAttackToken? token)
    {
        for (var i = 0; i < _tokens.Count; i++)
        {
            if (!_tokens[i].IsAvailable)
                continue;
            token = _tokens[i];
            _tokens.RemoveAt(i);
            return true;
        }
        token = null;
        return false;
    }
}
