namespace Korrin.Infrastructure;

/// Changes the shipped configuration as the remote one wants it.
public interface IGameConfigModifier
{
    (GameConfig Config, bool IsRemote) Modify(GameConfig source);
}
