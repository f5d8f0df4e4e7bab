namespace DefaultUtils;

public static class ServiceUtils
{
    /// Opens an address with whatever the system has for it. An empty one does nothing.
    public static void OpenUrl(string url)
    {
        if (url.Length > 0)
            App.OpenLink(url);
    }
}
