/*
 * Connects one enemy to the token system: it decides whether the enemy can take an attack token,
 * holds at most one, and gives it up. BotGroup offers tokens through TryReceiveToken and polls
 * TryTakeBackToken. The return methods go the other way, through the brain, which finds the
 * token's manager. Each change passes through the Token setter, so HasToken follows it.
 */
using R3;

namespace Korrin.Units;

public sealed class Bot(IBotsBrainProvider brainProvider, EnemyController enemyController) : IBot
{
    private readonly ReactiveProperty<bool> _hasToken = new();

    public ReadOnlyReactiveProperty<bool> HasToken => _hasToken;
    public BotGroupId GroupId => enemyController.BotGroupId;

    public IAttackToken? Token
    {
        get;
        private set
        {
            // Stored before HasToken changes, so that its subscribers already see the new token.
            field = value;
            _hasToken.Value = value is not null;
        }
    }

    public bool AvailableForTokenTransfer => Token is not null && !HasRunningSkill;

    private IUnit Unit => enemyController.Unit;
    private IBotsBrain Brain => brainProvider.Get(enemyController.BotsBrainId!);
    private IUnit? Target => enemyController.Target;
    private bool IsAfraid => enemyController.Data is { IsAfraid: true };
    private bool HasRunningSkill => Unit.CombatManager.ActiveSkills is { HasRunningSkill: true };

    /// Whether the bot could attack now. Melee enemies cannot reach a target in the air, and nothing hurts one in a finishing move.
    public bool IsAvailableForToken(IUnit target) =>
        Token is null
        && Target == target
        && !IsAfraid
        && Unit.CanUseSkill
        && enemyController.ReadyToAttack
        && (GroupId != BotGroupId.Melee || target.State.IsOnGround)
        && !target.HasAttribute(UnitAttributesUtility.Finishing);

    /// <summary>
    /// The score is 0 without data or for an unlisted target, and TokenTransferSubsystem takes no
    /// token from a bot with score 0.
    /// </summary>
    public float GetAttackScore(IUnit target) => enemyController.Data?.TargetsAttackScore.GetValueOrDefault(target) ?? 0;

    public bool TryReceiveToken(IAttackToken token)
    {
        // EnableAI is not part of IsAvailableForToken, so a bot that was listed as available can
        // still refuse here.
        if (Token is not null || IsAfraid || !Unit.CanUseSkill || !enemyController.ReadyToAttack || !enemyController.EnableAI)
            return false;
        token.Target = Target;
        token.GroupId = GroupId;
        Token = token;
        return true;
    }

    public IAttackToken? TryTakeBackToken(TokenManagerId? managerId)
    {
        if (Token is not { } token || managerId is not null && managerId != token.ManagerId)
            return null;
        // A token that is no longer Ready goes back at once, even while a skill runs.
        if (token.Status != AttackTokenStatus.Ready)
            return ForceTakeBackToken();
        if (CanStillUseToken())
            return null;
        // Must come before the hand-over, because BotGroup.TakeBackToken picks the cooldown by
        // status.
        token.Interrupt();
        return ForceTakeBackToken();
    }

    public IAttackToken? ForceTakeBackToken()
    {
        var token = Token;
        Token = null;
        return token;
    }

    public bool TryReturnToken()
    {
        var token = TryTakeBackToken(null);
        if (token is not null)
            Brain.ReturnToken(token);
        return token is not null;
    }

    public void ForceReturnToken()
    {
        if (ForceTakeBackToken() is { } token)
            Brain.ReturnToken(token);
    }

    /// <summary>
    /// A ready token is lost without a target, or when the bot is taking damage and cannot use
    /// skills. A running skill or IgnoreTokenReturnOnHit overrules both.
    /// </summary>
    private bool CanStillUseToken() =>
        HasRunningSkill
        || Unit.HasAttribute(UnitAttributesUtility.IgnoreTokenReturnOnHit)
        || Target is not null && (Unit.CanUseSkill || !Unit.HasAttribute(UnitAttributesUtility.TakingDamage));
}
