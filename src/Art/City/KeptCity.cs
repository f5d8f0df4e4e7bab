using Art.Kept;

namespace Art.City;

/// The city for computers without a graphics card, as it is kept for the next start.
public static class KeptCity
{
    private static readonly CacheFolder Folder = new("city");

    /// Builds and keeps it, unless it is kept already.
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

    /// The kept picture; none when it was never kept.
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
