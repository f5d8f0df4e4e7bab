namespace Korrin.Common.Metagame.Entities;

public abstract record CharacterSignal(CharacterId CharacterId, int CharacterLevel);

/// A hero has joined for good.
public sealed record CharacterObtainedSignal(CharacterId CharacterId, int CharacterLevel) : CharacterSignal(CharacterId, CharacterLevel);

/// A hero was lent.
public sealed record TemporaryCharacterObtainedSignal(CharacterId CharacterId, int CharacterLevel)
    : CharacterSignal(CharacterId, CharacterLevel);

/// A hero was taken from the player, which only `ICheatService` does.
public sealed record CharacterUnobtainedSignal(CharacterId CharacterId);
