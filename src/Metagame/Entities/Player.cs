/*
 * Reads and changes the nickname in the saved PlayerState; it may be null, but a new one is
 * checked for emptiness before it is written.
 */
namespace Korrin.Common.Metagame.Entities;

/// The person who plays.
public sealed class Player
{
    private readonly PlayerState _state;

    public Player(PlayerState state)
    {
        AssertUtils.NotNull(state, nameof(state));
        _state = state;
    }

    public string? Nickname => _state.Nickname;

    public void ChangeNickname(string nickname)
    {
        AssertUtils.NotEmpty(nickname, nameof(nickname));
        _state.Nickname = nickname;
    }
}
