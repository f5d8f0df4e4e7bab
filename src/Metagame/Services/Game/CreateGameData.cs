namespace Korrin.Common.Metagame.Services;

/// What a new game is made with.
public sealed record CreateGameData
{
    public required string DeviceId { get; init; }
    public required ApplicationStoreName ApplicationStore { get; init; }
    public required string ClientVersion { get; init; }
}
