using R3;

namespace Korrin.Tests.Units;

public sealed class TokenTests
{
    private static readonly TokenManagerId Manager = new("Fight");

    /// Otherwise fewer and fewer enemies would attack.
    [Fact]
    public void A_turn_that_nobody_takes_goes_back_to_the_pool()
    {
        using var engine = new EngineHost(new() { IsVirtual = true });
        engine.Update();
        var token = new AttackToken(Manager);
        var holder = new StubbornBot(1);
        var receiver = new StubbornBot(2);
        holder.Token = token;
        var transfer = new TokenTransferSubsystem(new FreeTransfer());
        Assert.False(transfer.TryTransfer(null!, [holder, receiver], [receiver], Manager, out var refused));
        Assert.Same(token, refused);
        Assert.Null(holder.Token);
    }

    private sealed class FreeTransfer : ITokenTransferConfiguration
    {
        public float TokenTransferCost => 0;
    }

    private sealed class StubbornBot(float score) : IBot
    {
        public ReadOnlyReactiveProperty<bool> HasToken { get; } = new ReactiveProperty<bool>();
        public BotGroupId GroupId => BotGroupId.Melee;
        public IAttackToken? Token { get; set; }
        public bool AvailableForTokenTransfer => Token is not null;

        public bool IsAvailableForToken(IUnit target) => true;

        public float GetAttackScore(IUnit target) => score;

        public IAttackToken? TryTakeBackToken(TokenManagerId? managerId) => null;

        public bool TryReturnToken() => false;

        public void ForceReturnToken() { }

        public bool TryReceiveToken(IAttackToken token) => false;

        public IAttackToken? ForceTakeBackToken()
        {
            var token = Token;
            Token = null;
            return token;
        }
    }
}
