/*
 * Wraps the saved skills in a new `SkillSet` on each call; nothing is cached here.
 */
namespace Korrin.Common.Metagame.Services;

public interface ISkillSetProvider
{
    SkillSet Get();
}

public sealed class SkillSetProvider(IGameStateStorage gameStateStorage, ISkillFactory skillFactory) : ISkillSetProvider
{
    public SkillSet Get() => new(gameStateStorage.Get().SkillSet, skillFactory);
}
