namespace Korrin.UI;

/// Pages outside the game.
public static class WebPage
{
    /// Opens pages of http and https alone; false for anything else.
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
            return false;
        App.OpenLink(page.AbsoluteUri);
        return true;
    }
}
