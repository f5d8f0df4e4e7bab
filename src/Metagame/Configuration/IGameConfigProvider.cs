namespace Korrin.Common.Metagame.Configuration;

public interface IGameConfigProvider
{
    /// The one configuration of this run.
    GameConfig Get();
}
