using R3;

namespace Korrin.Units;

/// An enemy as its brain sees it: somebody who waits for a turn.
public interface IBot
{
    ReadOnlyReactiveProperty<bool> HasToken { get; }
    BotGroupId GroupId { get; }
    IAttackToken? Token { get; }

    /// Could attack this target at once.
    bool IsAvailableForToken(IUnit target);

    /// Has a turn and has not begun to use it.
    bool AvailableForTokenTransfer { get; }
    float GetAttackScore(IUnit target);

    /// What it gives up by itself: a used turn, or one that it can no longer use.
    IAttackToken? TryTakeBackToken(TokenManagerId? managerId);
    IAttackToken? ForceTakeBackToken();

    /// To the brain; false while it keeps its turn.
    bool TryReturnToken();
    void ForceReturnToken();
    bool TryReceiveToken(IAttackToken token);
}
