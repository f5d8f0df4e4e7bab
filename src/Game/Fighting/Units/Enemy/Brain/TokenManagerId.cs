/*
 * Marks which BotTokensManager owns a token, so that it returns there.
 */
namespace Korrin.Units;

public sealed class TokenManagerId(string? value = "") : StringEntityId<TokenManagerId>(value);
