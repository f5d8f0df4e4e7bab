/*
 * Has unused assets released between two log lines; if that fails, the second line is missing.
 */
namespace DefaultUtils;

public static class ResourcesUtility
{
    public static async Task UnloadUnusedAssets()
    {
        DevLogs.Log("Start unloading unused assets");
        await Current.Assets.ReleaseUnused();
        DevLogs.Log("End unloading unused assets");
    }
}
