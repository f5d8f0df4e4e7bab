namespace Korrin.Ads;

public static class WatchedAdExtensions
{
    /// Gives the player as many ad tokens for a watched ad as the price asks for.
    public static void EarnAdTokens(this IContentService contentService, IPrice price)
    {
        if (price is ResourcePrice resources)
            contentService.ApplyContent([.. resources.Resources.OfType<AdToken>().Select(token => new ResourceContent(token.Clone()))]);
    }
}
