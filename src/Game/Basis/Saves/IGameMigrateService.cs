namespace Korrin.Infrastructure;

/// Brings a game that an older version has saved up to date.
public interface IGameMigrateService
{
    void Migrate(GameState state);
}
