using Art.Kept;

namespace Art.City;

/// The stored city for computers without a graphics card, which the next start can load.
public static class KeptCity
{
    private static readonly CacheFolder Folder = new("city");

    /// Builds and stores the city, unless it is stored already.
    public static void MakeAhead()
    {
        if (Folder.Find(CityFile.Mark) is not null)
            return;
        var city = CityModel.Build(isPlain: true).ToScenery();
        using var store = city.Store;
        var kept = new MemoryStream();
        CityFile.Write(kept, city);
        Folder.Keep(CityFile.Mark, kept.GetBuffer().AsSpan(0, (int)kept.Length));
    }

    /// Loads the stored city; null if there is none.
    public static Scenery? Recall()
    {
        if (Folder.Find(CityFile.Mark) is not { } file)
            return null;
        try
        {
            using var stream = File.OpenRead(file);
            return CityFile.Read(stream);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
