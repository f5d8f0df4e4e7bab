/*
 * Builds a BotGroup on the pool it is given, so groups created with the same pool share its
 * tokens.
 */
namespace Korrin.Units;

public interface IBotGroupFactory
{
    IBotGroup Create(IBotGroupConfig config, IAttackTokenPool pool);
}

public sealed class BotGroupFactory(ITokenTransferConfiguration configuration) : IBotGroupFactory
{
    public IBotGroup Create(IBotGroupConfig config, IAttackTokenPool pool) =>
        new BotGroup(config, pool, new TokenTransferSubsystem(configuration));
}
