/*
 * Gives each new brain a fresh GUID as its id; the caller must add it to BotsBrainProvider before
 * bots look it up.
 */
namespace Korrin.Units;

public interface IBotsBrainFactory
{
    IBotsBrain Create();
}

public sealed class BotsBrainFactory(
    IBotsBrainConfigStorage configStorage,
    IBotGroupFactory groupsFactory,
    IBotTargetsStorage targetsStorage
) : IBotsBrainFactory
{
    public IBotsBrain Create() => new BotsBrain(new(Guid.NewGuid().ToString()), configStorage, groupsFactory, targetsStorage);
}
