namespace Korrin.Ads;

public static class WatchedAdExtensions
{
    /// An ad that was watched is worth the tokens that the price asks for.
    public static void EarnAdTokens(this IContentService contentService, IPrice price)
    {
        if (price is ResourcePrice resources)
            contentService.ApplyContent([.. resources.Resources.OfType<AdToken>().Select(token => new ResourceContent(token.Clone()))]);
    }
}
