using R3;

namespace Korrin.Units;

/// An enemy as its brain sees it: somebody who waits for a turn.
public interface IBot
{
    ReadOnlyReactiveProperty<bool> HasToken { get; }
    BotGroupId GroupId { get; }
    IAttackToken? Token { get; }

    /// Whether it could attack this target at once.
    bool IsAvailableForToken(IUnit target);

    /// Whether it has a turn and has not begun to use it.
    bool AvailableForTokenTransfer { get; }
    float GetAttackScore(IUnit target);

    /// The turn that it gives up by itself: a used one, or one that it can no longer use.
    IAttackToken? TryTakeBackToken(TokenManagerId? managerId);
    IAttackToken? ForceTakeBackToken();

    /// Gives its turn back to the brain; false while it keeps it.
    bool TryReturnToken();
    void ForceReturnToken();
    bool TryReceiveToken(IAttackToken token);
}
