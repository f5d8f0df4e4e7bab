namespace Korrin.Common.Metagame.Utils;

/// Names for players who have not chosen one.
public static class NicknameGenerator
{
    /// A name of "Player" and five digits, of which only the first may be 0.
    public static string GeneratePlayerNickname(IRandomService randomService)
    {
        var first = randomService.Range(0, 10);
        return $"Player{first}{Digit()}{Digit()}{Digit()}{Digit()}";

        int Digit() => randomService.Range(1, 10);
    }
}
