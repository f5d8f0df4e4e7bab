namespace Korrin.Common.Metagame.State;

public sealed class PlayerState
{
    public string? Nickname { get; set; }
    public Dictionary<string, bool> Tags { get; set; } = [];
}
