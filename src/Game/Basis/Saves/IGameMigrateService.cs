namespace Korrin.Infrastructure;

/// Brings a game up to date that an older version has saved.
public interface IGameMigrateService
{
    void Migrate(GameState state);
}
