namespace Korrin.Common.Metagame.Core;

/// The trust that the player has won from one hero.
public sealed class CharacterParts(CharacterId characterId, int amount) : Resource(amount)
{
    public CharacterId CharacterId { get; private set; } = characterId.NotEmpty();

    public override bool IsMatch(IResource? other) => other is CharacterParts parts && parts.CharacterId == CharacterId;

    public override Resource Clone() => new CharacterParts(CharacterId, Amount);

    public void Add(CharacterParts other) => SetAmount(Add(this, other).Amount);

    public void Subtract(CharacterParts other) => SetAmount(Subtract(this, other).Amount);

    public int Compare(CharacterParts other) => Compare(this, other);

    public override string ToString() => $"{CharacterId}{nameof(CharacterParts)}";
}
