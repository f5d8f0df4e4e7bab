namespace DefaultUtils;

public static class ServiceUtils
{
    /// With whatever the system opens it with. An empty address does nothing.
    public static void OpenUrl(string url)
    {
        if (url.Length > 0)
            App.OpenLink(url);
    }
}
