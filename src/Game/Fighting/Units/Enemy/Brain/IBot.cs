using R3;

namespace Korrin.Units;

/// An enemy from the view of its brain: it waits for attack tokens.
public interface IBot
{
    ReadOnlyReactiveProperty<bool> HasToken { get; }
    BotGroupId GroupId { get; }
    IAttackToken? Token { get; }

    /// Whether it could attack this target at once.
    bool IsAvailableForToken(IUnit target);

    /// Whether it has a token and has not started to use it.
    bool AvailableForTokenTransfer { get; }
    float GetAttackScore(IUnit target);

    /// Returns a token that was used or can no longer be used.
    IAttackToken? TryTakeBackToken(TokenManagerId? managerId);
    IAttackToken? ForceTakeBackToken();

    /// Returns its token to the brain. False if it keeps the token.
    bool TryReturnToken();
    void ForceReturnToken();
    bool TryReceiveToken(IAttackToken token);
}
