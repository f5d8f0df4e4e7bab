namespace Korrin.UI;

/// Opens web pages in the browser.
public static class WebPage
{
    /// Opens http and https addresses only; false for anything else.
    public static bool Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
            return false;
        App.OpenLink(page.AbsoluteUri);
        return true;
    }
}
