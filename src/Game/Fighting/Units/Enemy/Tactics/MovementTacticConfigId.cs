/*
 * Makes the key of a tactic config set a type of its own.
 */
namespace Korrin.Units;

public sealed class MovementTacticConfigId(string? value = "") : StringEntityId<MovementTacticConfigId>(value);
