/*
 * Creates the saved game and tells whether there is one and how old it is. CreateGame draws the
 * starting gifts, stores a new state made from the given data and the configuration, and then
 * applies the gifts through the content service.
 */
namespace Korrin.Common.Metagame.Services;

public sealed class GameService(
    IContentService contentService,
    IGameStateStorage gameStateStorage,
    IGameConfiguration gameConfiguration,
    IContentPackConfiguration contentPackConfiguration,
    ICharacterUnlockConfiguration characterUnlockConfiguration,
    IAdConfiguration adConfiguration,
    IDateTimeProvider dateTimeProvider
) : IGameService
{
    public bool IsGameCreated() => gameStateStorage.IsStateExists();

    /// <summary>
    /// Needs a created game, because CreatedAt is read from the saved state. CreateGame sets it
    /// from the same UTC clock.
    /// </summary>
    public TimeSpan TimeSinceGameCreated => dateTimeProvider.UtcNow - gameStateStorage.Get().CreatedAt;

    public void CreateGame(CreateGameData data)
    {
        AssertUtils.NotNull(data, nameof(data));
        // One random source serves the gifts first and the nickname after.
        var luck = RandomServiceProvider.GetDefault();
        // The gifts are drawn first. If that fails, no game without a hero is saved.
        var gifts = new ContentPack(gameConfiguration.GetInitialContentPack(), contentPackConfiguration, luck).DropContent();
        gameStateStorage.Create(
            new()
            {
                ApplicationStore = data.ApplicationStore,
                DeviceId = data.DeviceId,
                ClientVersion = data.ClientVersion,
                CreatedAt = dateTimeProvider.UtcNow,
                Player = new() { Nickname = NicknameGenerator.GeneratePlayerNickname(luck) },
                IsNewFeatureScreenShown = true,
                IsDiscordBannerShown = true,
                CharacterUnlock = new() { UnlockSequence = characterUnlockConfiguration.GetDefaultUnlockSequence() },
                InternalStats = new() { AdTokenAmount = adConfiguration.InitialAdTokenAmount },
            }
        );
        // Comes after Create, so that the gifts have a saved game to go into. Only the content of
        // each drawn gift is passed on.
        contentService.ApplyContent([.. gifts.Select(gift => gift.Content)]);
    }
}
